/*
 * Builds sample screens for runes and tactics from made-up data. Each method marked Sample reads
 * the tables first, then places its widgets under the given root and fills them. RuneOf and
 * TacticOf derive a whole item from one number, so the same number gives the same values on every
 * run.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>Runes and tactics, filled for their pictures.</summary>
static class GearSamples
{
    [Sample]
    static void RuneTiles(Node root)
    {
        var board = Make("SampleGear", root);
        for (var i = 0; i < 9; i++)
        {
            var rune = SnapshotUtility.GetRuneItemInfo(RuneOf(i))!;
            // One tile of the nine carries the red dot and another is bound, so both marks can be
            // seen beside plain tiles.
            rune.redDot = i == 1;
            rune.hasBinded = i == 4;
            board.Add<UIRuneListItem>("runes").SetContent(rune, null);
            board.Add<UIRuneSacrificeItem>("offerings").SetContent(rune, null);
            board.Add<UIRuneFilter>("sets").SetContent(rune.setInfo);
        }
        for (var i = 0; i < 5; i++) board.Add<UITacticsItem>("tactics").SetContent(SnapshotUtility.GetTacticItemInfo(TacticOf(i)));
        board.Add<UIRuneRemoveConfirmPanel>("removal").SetContent(SnapshotUtility.GetRuneItemInfo(RuneOf(3)), new RuneSnapshot(null, null));
    }

    [Sample]
    static void GearCards(Node root)
    {
        ReadTables();
        SampleBoard.Place<UIRunePopInfoPanel>(root, -850, -345).SetContent(SnapshotUtility.GetRuneItemInfo(RuneOf(8)), null, false);
        SampleBoard.Place<UITacticsPopInfoPanel>(root, -200, -345).SetContent(SnapshotUtility.GetTacticItemInfo(TacticOf(4)));
        // The integer division puts the five runes into sets 1, 1, 2, 2 and 3, which makes two
        // pairs and a single.
        SampleBoard.Place<UIPeekRunesPanel>(root, 850, 0).Init([.. Enumerable.Range(0, 5).Select(i => RuneOf(i, set: i / 2 + 1))]);
    }

    [Sample]
    static void TroopTactics(Node root)
    {
        ReadTables();
        var page = SampleBoard.Place<UITroopTacticsPanel>(root, 700, 0);
        // Opens the page on its list of tactics instead of its list of types.
        page.tacticsTypeTrans.Show(false);
        page.tacticsItemTrans.Show(true);
        for (var i = 0; i < 3; i++) page.TacticsInTroop[i].SetContent(SnapshotUtility.GetTacticItemInfo(TacticOf(i + 2)));
        RowList.Fill(page.tacticsItemGrid, page.tacticsItem, Enumerable.Range(0, 5),
            static (UITacticsItem tile, int i) => tile.SetContent(SnapshotUtility.GetTacticItemInfo(TacticOf(i))), page.tacticsItemScroll);
    }

    /// <summary>
    /// Has to run before runes or tactics are turned into item infos; the samples reach it directly
    /// or through Make. The tables are read before the two managers start.
    /// </summary>
    static void ReadTables()
    {
        SampleBoard.ReadTables();
        RuneMgr.Init();
        TacticsMgr.Init();
    }

    static Node Make(string layout, Node root)
    {
        ReadTables();
        return Layouts.Make(layout, root);
    }

    static Rune RuneOf(int number, int? set = null)
    {
        // Number 8 gives id 9, star 4, slot 3, colour rank 10 and attach 3. Star 5 has attach 3 as
        // well, because of the cap.
        var star = number % 5 + 1;
        var rune = new Rune { id = number + 1, setSerial = set ?? number + 1, slot = (RuneSlot)(number % 6 + 1), star = star };
        rune.colorRank = star * 3 - 2;
        rune.attach = Math.Min(star - 1, 3);
        rune.bornAttach = rune.attach;
        rune.attrs.AddRange(Attributes(rune.attach));
        return rune;
    }

    static Tactics TacticOf(int number)
    {
        // Star grows with the number without wrapping, so the samples stay within 0 to 4. Number 4
        // gives star 5, colour rank 13 and attach 2.
        var tactic = new Tactics { id = number + 1, setSerial = number + 1, star = number + 1, colorRank = number * 3 + 1 };
        tactic.attach = Math.Min(number, 2);
        tactic.attrs.AddRange(Attributes(tactic.attach));
        return tactic;
    }

    /// <summary>
    /// One attribute more than asked for: the first has 80 and the extras 20 each, so 0 still gives
    /// one.
    /// </summary>
    static IEnumerable<RuneAttr> Attributes(int extra) => Enumerable.Range(0, extra + 1)
        .Select(index => new RuneAttr { index = index, attrSerial = index + 1, isPercent = true, qty = index == 0 ? 80 : 20 });
}
