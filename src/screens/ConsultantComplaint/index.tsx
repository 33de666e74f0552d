/*
 * Connects the shared complaint form to complaints about a counsellor, either to write one or to
 * look at one already sent. The route decides which, and also supplies the ids and type added to
 * what is sent. A change of counsellor or complaint remounts the form.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { Id } from '#/api/calls';
import {
  complainAboutConsultant,
  consultantComplaint,
  consultantComplaintTags,
} from '#/api/complaints';
import { ComplaintForm } from '#/features/account/ComplaintForm';

interface Params {
  masterUserId?: Id;
  type?: number;
  /** Shows what was sent; a link may say so with any text. */
  viewOnly?: boolean | string;
  /**
   * Used only together with `viewOnly`; without an id, even a read-only form loads the tags
   * instead of a sent complaint.
   */
  complaintId?: Id;
}

export default function ConsultantComplaint() {
  const { params = {} } = useRoute<RouteProp<{ ConsultantComplaint: Params | undefined }>>();
  const { masterUserId, type = 1, viewOnly, complaintId } = params;
  return (
    <ComplaintForm
      key={`${masterUserId} ${complaintId}`}
      load={() =>
        viewOnly && complaintId ? consultantComplaint(complaintId) : consultantComplaintTags()
      }
      send={(complaint) => complainAboutConsultant({ ...complaint, masterUserId, type })}
      thanks="提交成功，核实后我们会严肃处理~"
      readOnly={Boolean(viewOnly)}
    />
  );
}
