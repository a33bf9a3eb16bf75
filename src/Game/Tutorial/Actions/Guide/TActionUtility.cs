namespace Quarnel;

public enum TA_UtilityType { ForbidTap, EnableTap, ForbidGesture, EnableGesture }

/// <summary>Keeps taps from the interface, or drags and the wheel from the scene, and allows them again.</summary>
public sealed class TActionUtility(TA_UtilityType type) : TutorialAction
{
    sealed class Shared { public Func<int, Vector2, bool>? Displaced; }

    public override bool CancelableAfterEffect => true;

    public override void Execute()
    {
        switch (type)
        {
            case TA_UtilityType.ForbidTap: GameUI.FullScreenOpMask(null); break;
            case TA_UtilityType.EnableTap: GameUI.DisableOpMask(); break;
            case TA_UtilityType.ForbidGesture: ForbidGestures(); break;
            case TA_UtilityType.EnableGesture: AllowGestures(); break;
        }
        ActionComplete();
    }

    public override void Abort()
    {
        if (type == TA_UtilityType.ForbidTap) GameUI.DisableOpMask();
        else if (type == TA_UtilityType.ForbidGesture) AllowGestures();
    }

    static void ForbidGestures()
    {
        if (Gestures.Filter == RejectAll) return;
        World.State<Shared>().Displaced = Gestures.Filter;
        Gestures.Filter = RejectAll;
    }

    /// <summary>A scene that has come meanwhile has brought its own filter, which stays.</summary>
    static void AllowGestures()
    {
        if (Gestures.Filter == RejectAll) Gestures.Filter = World.State<Shared>().Displaced;
    }

    static bool RejectAll(int finger, Vector2 position) => false;
}

/// <summary>There is no device to ask for the right to notify.</summary>
public sealed class TActionUserNotifications : TutorialAction
{
    public override void Execute() => ActionComplete();
}
