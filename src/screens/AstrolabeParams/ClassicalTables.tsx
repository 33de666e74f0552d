/*
 * Sets out the main planets twice, one row each in both tables: first by sign, then by house. The
 * values come from the helpers for dignities and positions, and no state is kept here. Cells know
 * nothing of their headings, so each row has to follow the order and the widths of the column list
 * that its table is given.
 */
import type { ChartHouse, ChartPlanet } from '#/api/charts';
import {
  getBenheng,
  getLuo,
  getSanFen,
  getShouHu,
  getXian,
  getXTdata,
  getYaoSheng,
  getYaoshengGong,
  subsidiaryState,
} from '#/features/chart/params/dignities';
import { positionOf } from '#/features/chart/params/points';
import { Cell, Row, SymbolCell, Table, TextCell } from './Table';

interface Props {
  /** The rows. */
  mainPlanets: ChartPlanet[];
  /**
   * The wider list that getSanFen gets beside the planet of the row; it adds no rows.
   */
  planets: ChartPlanet[];
  houses: ChartHouse[];
}

/**
 * Shares of the width, not sizes. Heading and cells read the same constant, which keeps the column
 * in line.
 */
const POSITION = 2.3;
const TRIPLICITY = 1.9;

/**
 * The shares add up to 12.4, so the position column takes 2.3 of 12.4, a little under a fifth of
 * the row.
 */
const zodiacColumns = [
  { name: '行星', width: 1.1 },
  { name: '黄经度数', width: POSITION },
  { name: '庙' },
  { name: '旺' },
  { name: '三分', width: TRIPLICITY },
  { name: '界' },
  { name: '面' },
  { name: '陷' },
  { name: '弱' },
  { name: '得分', width: 1.1 },
];

/**
 * A heading without a width counts as 1, and so does a cell without one. The sum here is 7.8, of
 * which the last column takes 2.2. A width changed here has to change in the rows of the second
 * table too.
 */
const houseColumns = [
  { name: '行星' },
  { name: '黄经度数', width: 1.8 },
  { name: '宫', width: 0.8 },
  { name: '守护' },
  { name: '曜升' },
  { name: '后天附属状态', width: 2.2 },
];

/** How the main planets stand by sign, and by house. */
export const ClassicalTables = ({ mainPlanets, planets, houses }: Props) => (
  <>
    <Table title="先天黄道" columns={zodiacColumns}>
      {mainPlanets.map((planet) => (
        <Row key={planet.code_name}>
          <SymbolCell letter={planet.planet_font} width={1.1} />
          <TextCell text={positionOf(planet.sign)} width={POSITION} />
          <SymbolCell letter={getBenheng(planet)} />
          <SymbolCell letter={getYaoSheng(planet)} />
          <Cell width={TRIPLICITY} style={{ flexDirection: 'row' }}>
            {getSanFen(planet, planets).map((letter) => (
              <SymbolCell key={letter} letter={letter} />
            ))}
          </Cell>
          <SymbolCell letter={getXTdata(planet, 4)} />
          <SymbolCell letter={getXTdata(planet, 5)} />
          <SymbolCell letter={getXian(planet)} />
          <SymbolCell letter={getLuo(planet)} />
          <TextCell text={planet.congenital_score?.score} width={1.1} />
        </Row>
      ))}
    </Table>
    <Table title="后天黄道" columns={houseColumns}>
      {mainPlanets.map((planet) => (
        <Row key={planet.code_name}>
          <SymbolCell letter={planet.planet_font} />
          <TextCell text={positionOf(planet.sign)} width={1.8} />
          <TextCell text={planet.house_id} width={0.8} />
          <TextCell text={getShouHu(planet, houses)} />
          <TextCell text={getYaoshengGong(planet, houses)} />
          <TextCell text={subsidiaryState(planet)} width={2.2} />
        </Row>
      ))}
    </Table>
  </>
);
