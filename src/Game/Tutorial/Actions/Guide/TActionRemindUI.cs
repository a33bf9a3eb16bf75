/*
 * Puts a lasting arrow or frame at a named element of the interface. Execute works out the name,
 * then UpdateAction looks for the element on each update until it can be shown or patience runs
 * out, and completes either way. The marks go into a list held by the world state, not by the
 * action, so they outlive it; a later row with a blank name, or the abort of any such action,
 * clears them all.
 */
namespace Quarnel;

/// <summary>Leaves an arrow or a frame at something on the screen, until a row without a name takes all of them away.</summary>
public sealed class TActionRemindUI : TutorialAction
{
    sealed class Shared { public List<Node> Indicators = []; }

    Patience m_patience;
    string m_ui = "", useUI = "";
    bool m_isColliderEnable, m_useFramework, m_useTransCenter, m_endUpdate;
    float m_extraOffset;

    public override bool CancelableAfterEffect => true;

    static List<Node> indicators => World.State<Shared>().Indicators;

    public static void ClearIndicators()
    {
        // A mark may be gone before the list is cleared, hence OrNone.
        foreach (var indicator in indicators) Node.DestroyNow(indicator.OrNone());
        indicators.Clear();
    }

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_ui = sheet.GetString(tabName, "UI Type", row, "");
        m_isColliderEnable = SaysYes(sheet, tabName, "Is Collider Enable", row, "No");
        m_useFramework = SaysYes(sheet, tabName, "Use Framework", row, "No");
        m_extraOffset = sheet.GetFloat(tabName, "Extra Offset", row, 0);
        m_useTransCenter = SaysYes(sheet, tabName, "Use Trans Center", row, "No");
    }

    public override void Execute()
    {
        if (m_ui == "")
        {
            ClearIndicators();
            ActionComplete();
            return;
        }
        // The result goes into a field of its own, so m_ui keeps the form the row gave it.
        useUI = TutorialUtility.RebuildFormat(m_ui);
    }

    public override void UpdateAction()
    {
        if (Complete || m_endUpdate) return;
        if (ButtonMgr.Instance.GetUI(useUI).OrNone() is not { } ui || !CanShow(ui))
        {
            // An element that never appears costs only the wait: the action then completes without
            // leaving a mark.
            if (!m_patience.Wait()) ActionComplete();
            return;
        }
        var reminder = m_useFramework ? GameUI.CreateRemindFW(GameUI.GetFullScreenBounds(), ui.Bounds) : PointAt(ui);
        if (reminder is not null) indicators.Add(reminder);
        ActionComplete();
    }

    public override void Abort()
    {
        // Keeps a later UpdateAction from adding a mark after the list has been cleared.
        m_endUpdate = true;
        ClearIndicators();
    }

    /// <summary>
    /// A frame may be set at an element that is not active in the scene, an arrow may not. The test
    /// for being pressable applies to both, if the row asks for it.
    /// </summary>
    bool CanShow(GameBasicUI ui) => (!m_isColliderEnable || TutorialUtility.IsPressable(ui)) && (m_useFramework || ui.Node.ActiveInScene);

    Node? PointAt(GameBasicUI ui)
    {
        var bounds = ui.Bounds;
        var place = m_useTransCenter ? UIUtility.PlaceOnCanvas(ui.Node) : bounds.Centre;
        // The mean of half the width and half the height, plus the row's offset: an element of 200
        // by 100 with an offset of 10 gives 300 / 4 + 10 = 85.
        var distance = (bounds.Size.X + bounds.Size.Y) / 4 + m_extraOffset;
        if (GameUI.CreateArrow(place, ui.indicatorArrowDirection, distance) is not { } arrow) return null;
        arrow.AnchorToTarget(ui.Node);
        return arrow.Node;
    }
}
