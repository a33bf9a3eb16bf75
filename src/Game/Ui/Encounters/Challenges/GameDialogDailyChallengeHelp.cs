/*
 * Lets the player pick alliance, world or both and posts a chat link to the running challenge
 * there. OnOpen receives the opener's callback and the enemies' power; OnEnabled sets the toggles
 * from the stored choice; each toggle change decides through CheckToggles whether the send button
 * is enabled. Send posts the link, stores the time and the choice, runs the callback, tells the
 * server and closes.
 */
namespace Quarnel;

/// <summary>Calls for help against the day's visitor, in the house, in the world, or in both.</summary>
public sealed class GameDialogDailyChallengeHelp : Component, IGameDialog<UIDailyChallengeInfo>
{
    const string KEY_TOGGLE_VALUE = "ChallengeToggle";
    const int ALLIANCE = 1, WORLD = 2, BOTH = 3;

    public Toggle? tgeAlliance, tgeWorld;
    public Button? btnSend, btnClose;
    public Label? content;

    Action? m_callback;
    string m_enemiesPower = "";

    bool IsToAlliance => tgeAlliance is { Value: true };
    bool IsToWorld => tgeWorld is { Value: true };

    public void OnOpen(UIDailyChallengeInfo info)
    {
        m_callback = info.callback;
        m_enemiesPower = info.enemiesPower;
    }

    protected override void OnFirstFrame()
    {
        btnSend?.OnClick.Add(Send);
        btnClose?.OnClick.Add(Close);
        tgeAlliance?.OnChange.Add(CheckToggles);
        tgeWorld?.OnChange.Add(CheckToggles);
    }

    protected override void OnEnabled()
    {
        var pause = QUtility.GetFriendlyTimeString(DailyChallengeMgr.GetHelpRequestCooldown());
        content.Write(UIUtility.Format(UIUtility.GetLocal("DAILYCHALLENGE/REQUEST_HELP_CONTENT"), pause));
        if (!AllianceMgr.isInAlliance) SetToggleValue(tgeAlliance, false);
        tgeAlliance?.Enabled = AllianceMgr.isInAlliance;
        // Without an alliance the stored choice is not applied, as it could tick the alliance
        // toggle that was just cleared.
        if (AllianceMgr.isInAlliance) ApplyLastChoice();
    }

    static void SetToggleValue(Toggle? toggle, bool value) => toggle?.Value = value;

    /// <summary>
    /// Neither ticked also gives BOTH.
    /// </summary>
    static int GetToggleValue(bool allianceValue, bool worldValue) => (allianceValue, worldValue) switch
    {
        (true, false) => ALLIANCE,
        (false, true) => WORLD,
        _ => BOTH,
    };

    static void Close() => GameUI.CloseDialog("DailyChallengeHelp");

    void ApplyLastChoice()
    {
        var choice = Settings.Int(KEY_TOGGLE_VALUE, WORLD);
        // Values outside 1 to 3 leave the toggles alone; 3 ticks both.
        if (choice is < ALLIANCE or > BOTH) return;
        SetToggleValue(tgeAlliance, choice is ALLIANCE or BOTH);
        SetToggleValue(tgeWorld, choice is WORLD or BOTH);
    }

    void CheckToggles() => btnSend?.Enabled = IsToAlliance || IsToWorld;

    void Send()
    {
        // Needs a local player and a challenge that is still progressing. Otherwise a message
        // appears, nothing is sent or stored, and the dialog stays open.
        if (PlayerMgr.GetLocalPlayer() is not { dailyChallengeMgr: { CurrentState: DailyChallengeMgr.DailyChallengeState.Progressing, DailyChallenge: { } challenge } } player)
        {
            GameUI.Message(UIUtility.GetLocal("COMBAT/DAILY_CHALLENGE_NOT_IN_PROGRESS"));
            return;
        }
        var link = ChatMgr.ContructData("daily_challenge", [challenge.challengeId, $"{challenge.startTime}", $"{player.level}", m_enemiesPower]);
        if (IsToAlliance) ChatMgr.Instance.SendAllianceMsg(link);
        if (IsToWorld) ChatMgr.Instance.SendWorldLink(link);
        // The set-up screen deletes this same key once its wait for help has run out. It is
        // written before the callback runs, because the screen's callback reads the wait anew.
        if (IsToAlliance || IsToWorld) Settings.Set(DailyChallengeProvider.KEY_RQUESTHELP_TIME + player.m_userId, QUtility.NowSecond);
        Settings.Set(KEY_TOGGLE_VALUE, GetToggleValue(IsToAlliance, IsToWorld));
        m_callback?.Invoke();
        if (IsToAlliance || IsToWorld) QNetworkClient.Ask(MessageId.MSG_DAILY_CHALLENGE_HELP_REQ);
        Close();
    }
}
