namespace Quarnel;

/// <summary>Applying, the prize, and the ways into the tournament's screens.</summary>
public sealed partial class TournamentMgr
{
    const string TOKEN = "GAMETHING/TOURNAMENTTOKEN";

    long m_paidStart;       // of the tournament whose prize has been asked for

    /// <summary>From the Bell Tower, whose door is open all the time; what is known of the tournament may be an hour old.</summary>
    public void EnterTower()
    {
        if (!CheckEnable()) Tell("TOURNAMENT/TOO_FEW", GameCore.Configuration.GetInt("TournamentHeroCountLimit", 0));
        else TournamentMessage.SendTournamentUpdateReq(OpenTower);
    }

    public void OpenView()
    {
        if (m_applyResult)
        {
            ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.Tournament, new()
            {
                Snapshot = Present(), BI = "screen_tournament_view_btn_enter",
            });
        }
        else if (tournamentToken < 1)
        {
            GameUI.OpenDialog("LackForResource", new UILackForResourceInfo
            {
                resourceType = ResourceType.ResTournamentToken,
                resourceCount = tournamentToken,
                resourceCapacity = tournamentTokenCapacity,
                resourceIcon = UIUtility.GetResourceTypeIcon(ResourceType.ResTournamentToken),
                content = UIUtility.Format(UIUtility.GetLocal("ERROR/NOT_ENOUGH"), UIUtility.GetLocal(TOKEN)),
                title = UIUtility.GetLocal("TOURNAMENT/MESSAGE_1MIN_TITLE"),
            });
        }
        else GameUI.SwitchScreen("TournamentHeroSelect");
    }

    /// <summary>What the tournament's screen shows from now on.</summary>
    public TournamentInfoSnapshot Present() => infoSnapshot = new();

    public void GMEnterView() => GameUI.SwitchScreen("TournamentHeroSelect");

    /// <summary>Prepares an attack on the opponent's defence at this place.</summary>
    public bool EnterEdit(int defenderPos)
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
        {
            Snapshot = new TournamentCampaignEditTeamSnapshot(defenderPos), BI = "screen_tournament_campaign_setup_btn_enter",
        });
        InitManualPerson();
        return true;
    }

    public void UIApplyClick()
    {
        if (m_applyResult || QNetworkClient.IsAwaited(MessageId.MSG_TOURNAMENT_APPLY_REQ)) return;
        if (TournamentResMgr.GetCost(TournamentTitle.TCT_APPLY) is not { } cost) return;
        GameUI.ResourceCostConfirm(UIUtility.GetLocal("TOURNAMENT/APPLY_TEXT"), UIUtility.GetLocal("TOURNAMENT/APPLY_TITLE"), cost.GetGameThings(), HandlePromptClick);
    }

    public void HandlePromptClick(bool result)
    {
        if (result) SendApply();
    }

    /// <param name="thing">The first that he has too little of.</param>
    public bool CheckApplyResourcesEnough(out UIGameThingInfo? thing)
    {
        thing = null;
        if (PlayerMgr.GetLocalPlayer() is not { } player) return false;
        foreach (var cost in TournamentResMgr.GetCost(TournamentTitle.TCT_APPLY)?.things ?? [])
        {
            if (player.GetAmount(cost.thing) >= cost.count) continue;
            thing = new();
            SnapshotUtility.GtToCombatReward(cost, thing);
            return false;
        }
        return true;
    }

    public bool SendApply()
    {
        if (!CheckApplyResourcesEnough(out var lacking))
        {
            if (lacking is not null) Shortage.Offer(lacking.thing, "screen_tournament_apply_enter_check");
            return false;
        }
        if (GetTournamentHeroSelectInfo() is not { } choice) return false;
        TournamentMessage.SendTournamentApplyReq(choice.selected.ConvertAll(id =>
        {
            var entry = new TournamentApplySelectedHero { heroId = id };
            if (AwakeningChosenFor(id) is { } awakening) entry.awakeningType = awakening;
            return entry;
        }));
        return true;
    }

    /// <summary>Asks for the prize once the player's part is over and he has earned one.</summary>
    public void ReqRewards()
    {
        if (LocalUser is not { } user || m_paidStart == m_tournamentStartTime) return;
        if (m_field?.records.Exists(record => record.userId == user && record.final && record.finalRewards.Count > 0) != true) return;
        m_paidStart = m_tournamentStartTime;
        TournamentMessage.SendTournamentRewardsReq();
    }

    public void HandleRewards(bool result, List<GameThingInfo>? rewards)
    {
        if (!result || rewards is not { Count: > 0 }) return;
        GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot
        {
            title = "ALLIANCE/LOOT/REWARD_TITLE", desc = "ALLIANCE/LOOT/REWARD_CONTENT", items = TournamentResMgr.Show(rewards),
        });
    }

    /// <summary>The tower stays shut, so nothing holds the player in front of it.</summary>
    static void Tell(string key, object number)
    {
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal(key), number), GameUI.MessageType.Warning);
        if (GameUI.CurrentScreen == "Manor") GameCore.CityCamera?.ResetSelection();
    }

    void OpenTower(ErrorCode error)
    {
        if (GameUI.CurrentScreen != "Manor") return;
        if (error != ErrorCode.NONE) GameCore.CityCamera?.ResetSelection();     // or the next tap would only let go of the tower
        else if (m_applyResult || GetApplyRemainingTime() > 0) OpenView();
        else Tell("TOURNAMENT/CLOSED", QUtility.GetFriendlyTimeString((int)(m_tournamentEndTime / 1000) - QUtility.NowSecond));
    }
}
