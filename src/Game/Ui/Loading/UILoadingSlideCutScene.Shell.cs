namespace Quarnel;

public static partial class UILoadingSlideCutScene
{
    public static bool s_started => false;

    public static void Reset() { }

    public static bool s_skiped => false;

    public static bool Enabled => false;

    public static void PendingSocialLogin() => GameAccountServiceProvider.StartLoginToSocial();
}
