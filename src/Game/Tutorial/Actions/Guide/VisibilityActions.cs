/*
 * Holds two actions that hide or show: one for the whole interface, done within Execute, and one
 * for a named element, whose name is resolved in Execute and applied in the next update. Only
 * hiding counts as something to undo, and Abort makes things visible again.
 */
namespace Quarnel;

/// <summary>Takes the whole interface out of the picture, or brings it back.</summary>
public sealed class TActionSetUIVisable(bool visable) : TutorialAction
{
    public override bool CancelableAfterEffect => !visable;

    public override void Execute()
    {
        GameUI.ChangeUIVisable(visable);
        ActionComplete();
    }

    public override void Abort() => GameUI.ChangeUIVisable(true);
}

/// <summary>Hides or shows one element, also one that is made later.</summary>
public sealed class TActionUiVisable : TutorialAction
{
    string m_ui = "", useUI = "";
    bool m_visable;

    public override bool CancelableAfterEffect => !m_visable;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_ui = sheet.GetString(tabName, "UI Type", row, "");
        m_visable = SaysYes(sheet, tabName, "Visable", row);
    }

    public override void Execute()
    {
        if (m_ui == "") ActionComplete();
        else useUI = TutorialUtility.RebuildFormat(m_ui);
    }

    public override void UpdateAction()
    {
        // Updates keep coming after completion, and without this the element would be set again
        // every frame.
        if (Complete) return;
        Show(m_visable);
        ActionComplete();
    }

    public override void Abort() => Show(true);

    void Show(bool isVisible)
    {
        // The first call is for an element that registers later, the second for one that is
        // already there.
        ButtonMgr.Instance.SetHideButton(useUI, isVisible);
        ButtonMgr.Instance.GetUI(useUI).OrNone()?.Node.Active = isVisible;
    }
}
