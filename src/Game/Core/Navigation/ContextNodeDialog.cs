/*
 * Opens a dialog and then switches the screen beneath it through the base class. The second class
 * enters a game mode before both, by handing CommonSwitchIn a callback that runs the first one's
 * SwitchIn with the stored params.
 */
namespace Quarnel;

/// <summary>A dialog over its screen.</summary>
public class ContextNodeDialog : ContextNodeScreen
{
    string m_dialog = "";

    public static new ContextNodeDialog Builder => new();

    public ContextNodeDialog SetDialog(string dialog)
    {
        m_dialog = dialog;
        return this;
    }

    public override void SwitchIn(ContextParams param)
    {
        GameUI.OpenDialog(m_dialog, param.DialogSnapshot, "", false);
        // Without SetScreen the name is empty and no screen is switched, so only the dialog opens.
        base.SwitchIn(param);
    }
}

/// <summary>A dialog over a screen that belongs to a game mode.</summary>
public sealed class ContextNodeModeDialog : ContextNodeDialog
{
    GameMode m_mode;
    ContextParams m_param = new();

    public static new ContextNodeModeDialog Builder => new();

    public ContextNodeModeDialog SetMode(GameMode mode)
    {
        m_mode = mode;
        return this;
    }

    public override void SwitchIn(ContextParams param)
    {
        m_param = param;
        ContextNodeCommon.CommonSwitchIn(m_mode, param, OnGameModeChanged);
    }

    void OnGameModeChanged() => base.SwitchIn(m_param);
}
