/*
 * Listens to ButtonMgr for a press of the named button and completes on it. With the tap effect
 * on, UpdateAction also looks for the button every frame, lays a ripple on it once it is
 * pressable, and ends when it is no longer active in the scene. Both ways lead through End.
 */
namespace Quarnel;

/// <summary>Waits until the player presses a button of his own accord. With a ripple on it, its going away counts as well.</summary>
public sealed class TActionWaitButtonFire : TutorialAction
{
    string m_button = "";
    bool m_showTapEffect, m_require, m_endUpdate;
    Node? m_tapEffect;

    /// <summary>
    /// He is free only until the ripple lies on the button.
    /// </summary>
    public override bool HasLetGo => m_showTapEffect && !m_require;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_button = sheet.GetString(tabName, "Button Type", row, "");
        m_showTapEffect = sheet.GetBool(tabName, "ShowTapEffect", row, false);
    }

    public override void Execute()
    {
        if (m_button == "") ActionComplete();
        else ButtonMgr.Instance.AddButtonListener(OnButtonActivation);
    }

    public override void UpdateAction()
    {
        // Updates go on after completion, and m_endUpdate stops them after an abort too. A button
        // not yet registered is looked for again next frame.
        if (!m_showTapEffect || Complete || m_endUpdate || ButtonMgr.Instance.GetButton(m_button) is not { } button) return;
        if (!m_require)
        {
            if (!TutorialUtility.IsPressable(button)) return;
            m_tapEffect = TutorialUtility.CreateLoopTapEffect(button.Bounds.Centre);
            m_require = true;
        }
        else if (button != null && button.Node.ActiveInScene) m_tapEffect.OrNone()?.LocalPosition = button.Bounds.Centre;
        else End();
    }

    public override void Abort()
    {
        m_endUpdate = true;
        ButtonMgr.Instance.RemoveButtonListener(OnButtonActivation);
        TutorialUtility.EndTapEffect(m_tapEffect);
    }

    void OnButtonActivation(string btnName)
    {
        if (btnName == m_button) End();
    }

    void End()
    {
        // Cleaning up first takes the listener away, so a later press cannot complete the action
        // again.
        Abort();
        ActionComplete();
    }
}
