namespace Quarnel;

/// <summary>A screen that belongs to a game mode, which is entered first.</summary>
public sealed class ContextNodeCommon : ContextNodeScreen
{
    GameMode m_mode;
    ContextParams m_param = new();

    public static new ContextNodeCommon Builder => new();

    public ContextNodeCommon SetMode(GameMode mode)
    {
        m_mode = mode;
        return this;
    }

    public override void SwitchIn(ContextParams param)
    {
        m_param = param;
        CommonSwitchIn(m_mode, param, OnGameModeChanged);
    }

    /// <summary>Calls back once the mode and its level are there.</summary>
    public static void CommonSwitchIn(GameMode myMode, ContextParams param, Action callback)
    {
        if (param.IgnoreOnce) param.IgnoreOnce = false;
        else if (myMode == ClientControl.Instance?.GameMode) callback();
        else ClientControl.Instance?.ChangeGameMode(myMode, param.Save, callback);
    }

    void OnGameModeChanged() => base.SwitchIn(m_param);
}
