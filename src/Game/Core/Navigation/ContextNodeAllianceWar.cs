/*
 * Holds back the war map's screen until its scene is there: SwitchIn only stores the params, and
 * ShowScreen hands the stored ones to the base class, which does the switch.
 */
namespace Quarnel;

/// <summary>The map of the alliance war, shown once its scene has loaded.</summary>
public sealed class ContextNodeAllianceWar : ContextNodeScreen
{
    sealed class Shared { public ContextNodeAllianceWar? s_user; }

    ContextParams m_param = new();

    static Shared S => World.State<Shared>();

    public static new ContextNodeAllianceWar Builder => new();

    public static void OnLoadedBegin() { }

    public static void OnLoadedFinish()
    {
        var user = S.s_user;
        // The slot is emptied first, so a node is shown at most once.
        S.s_user = null;
        user?.ShowScreen();
    }

    public override void SwitchIn(ContextParams param)
    {
        if (param.Ignore) return;
        if (param.IgnoreOnce) param.IgnoreOnce = false;
        else m_param = param;
    }

    void ShowScreen() => base.SwitchIn(m_param);
}
