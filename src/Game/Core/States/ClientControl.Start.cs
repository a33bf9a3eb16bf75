/*
 * Carries the client from the loading screen through the loading of player data. The core reports
 * through OnGameCoreReady, a chosen group through OnReadyToLogin, and both only fire a trigger.
 * The two loading states each run a coroutine that polls every frame and fires the trigger that
 * ends its state.
 */
namespace Quarnel;

public sealed partial class ClientControl
{
    /// <summary>The core has brought everything up, or the intro that hid it has ended.</summary>
    public void OnGameCoreReady()
    {
        ListenToLevelMgr();
        FireIfPossible(Trigger.ClientReady);
    }

    /// <summary>A server group is chosen.</summary>
    public void OnReadyToLogin() => FireIfPossible(Trigger.ReadyToLogin);

    void OnEntryStarting()
    {
        // A loading screen that already stands is kept instead of being opened anew.
        if (GameUI.CurrentScreen != "Loading")
            GameUI.SwitchScreen("Loading", false, new UIScreenLoadingPassby(this, UIScreenLoadingPassby.TITLE_LAYOUT, null, null, null), "statemechine_starting", true);
        GameCore.Instance?.StartGameCore();
    }

    void OnExitStarting() => Log.Info("Encoding: %%watermark0%%");

    void OnEntrySelectGroup() => ServerGroupMgr.Instance.SelectServerGroup();

    void OnEntryLoadingData()
    {
        PlayerMgr.UpdateLocalPlayer(-1);
        NotificationMgr.CheckForDeviceInfoUpdate();
        Run(WaitForGatheredInfo());
    }

    void OnExitLoadingData()
    {
        // Ends the subscription that OnEntryLogin made; network errors no longer reach the state
        // machine from here.
        if (QNetworkClient.Instance is { } network) network.onError -= HandleNetworkError;
    }

    /// <summary>Beginners play on while the rest of the game's bundles come; others wait for them.</summary>
    IEnumerator<Wait> WaitForGatheredInfo()
    {
        while (!TutorialMgr.IsReady) yield return Wait.Frame;
        var level = GameCore.Configuration.GetInt("PostloadForcedPlayerLevel", 2);
        // With the default of 2, a level 1 player goes on during the update and a level 2 player
        // waits. A setting below 1 turns the waiting off.
        var mustWait = ResourceMgr.Instance is { IsAddUpdating: true } && level >= 1 && PlayerMgr.LocalPlayerLevel >= level;
        m_sm.Fire(mustWait ? Trigger.WaitPostload : Trigger.DataLoaded);
    }

    void OnEntryPostload()
    {
        GameUI.SwitchScreen("Loading", true, new UIScreenLoadingPassby(ResourceMgr.Instance, UIScreenLoadingPassby.TITLE_LAYOUT, null, null, null), "postload", true);
        Run(WaitForPostload());
    }

    IEnumerator<Wait> WaitForPostload()
    {
        while (ResourceMgr.Instance is { IsAddUpdating: true }) yield return Wait.Frame;
        m_sm.Fire(Trigger.PostloadDone);
    }
}
