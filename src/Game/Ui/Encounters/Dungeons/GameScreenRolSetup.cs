/*
 * Adds a dungeon's details to the common battle setup: runes to be won, food cost, chests, rules
 * and the time to the next reset. InitInfoProvider subscribes to the provider and shows the
 * waiting node; its update event then fills the screen through HandleRoundItemUpdate. SetRolInfo
 * starts a timer that OnFrame drives, and when the time is up UpdateTime asks the provider again,
 * whose next event starts the round anew. RemoveInfoProvider ends the subscription.
 */
namespace Quarnel;

/// <summary>A dungeon before its battle. It fills when the realm has answered, and again when the day ends.</summary>
public sealed class GameScreenRolSetup : GameScreenCombatSetupBase
{
    public Button? btnRule;
    public Node updateRoot = null!, rolInfoRoot = null!;
    public Node[] rolTestGroup = [];
    public Slider? rolProgress;
    public Picture[] chestIcons = [];
    public Label? resetTime, labelFoodCost, dropRunesDesc;
    public Node? freeTran;
    public UIPopLootRolTips? rolTips;
    public Grid? dropRuneIcons;
    public Template? iconPrefab;

    IRolSetupInfoProvider? m_infoProvider;
    /// <summary>
    /// Null until the first campaign info has come, and until then the rule button does nothing.
    /// </summary>
    UIRolCampaignInfo? m_rolInfo;
    GameTimer? m_timer;

    /// <summary>Called by a chest that is held.</summary>
    public void OnItemPress(UIRolTipsHelper trigger)
    {
        if (m_infoProvider?.GetRolTips(trigger.index) is not { } tips)
        {
            // Without tips for this chest, the popup left by another one must not stay open.
            OnItemRelease(trigger);
            return;
        }
        // The last chest gets the effect in any case, with five chests the one at index 4; the
        // others keep what the provider set.
        tips.showFx |= trigger.index + 1 == chestIcons.Length;
        rolTips?.SetInfo(tips);
        rolTips?.Node.Active = true;
        rolTips?.SetPopPosition(UIUtility.GetLocaltionPosition(Node, trigger.Node));
        SoundMgr.PlayUISound("show_item_tips");
    }

    public void OnItemRelease(UIRolTipsHelper trigger) => rolTips?.Node.Active = false;

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    protected override void InitButtons()
    {
        base.InitButtons();
        btnRule?.OnClick.Add(OpenRules);
    }

    protected override void InitInfoProvider(IBattleBaseSetupInfoProvider provider)
    {
        base.InitInfoProvider(provider);
        // A provider of another type becomes null here: the error is logged and the dungeon part
        // stays unfilled, though the base class has already taken the provider.
        m_infoProvider = provider as IRolSetupInfoProvider;
        if (m_infoProvider is null)
        {
            Log.Error("Passby of screen \"RolSetup\" should implement IRolSetupInfoProvider");
            return;
        }
        m_infoProvider.OnRolDataUpdate += HandleRoundItemUpdate;
        SetWaiting(true);
        // These nodes are shown to players outside the test group and hidden from those in it.
        foreach (var shown in rolTestGroup) shown.Active = !m_infoProvider.IsTestGroup();
    }

    protected override void RemoveInfoProvider()
    {
        base.RemoveInfoProvider();
        // Must come before the field is cleared, since on null this line does nothing and the
        // handler would stay attached.
        m_infoProvider?.OnRolDataUpdate -= HandleRoundItemUpdate;
        m_infoProvider = null;
    }

    void HandleRoundItemUpdate()
    {
        SetWaiting(false);
        SetContent();
        SetResource(isInit: false);
        SetRolInfo();
    }

    void SetWaiting(bool isWaiting)
    {
        updateRoot.Active = isWaiting;
        rolInfoRoot.Active = !isWaiting;
    }

    void SetRolInfo()
    {
        if (m_infoProvider?.GetCampaignInfo() is not UIRolCampaignInfo info) return;
        m_rolInfo = info;
        ShowRunes(info.runeIcons);
        rolProgress?.Value = 1;
        labelFoodCost.Write(info.foodCost.ToString());
        labelFoodCost.Show(info.foodCost > 0);
        // A cost of 0 swaps the number for this node, so one of the two is seen for any cost from
        // 0 up.
        freeTran.Show(info.foodCost == 0);
        labelCampainName.Write($"{UIUtility.GetLocal(info.campaignName)} {info.tier}");
        foreach (var chest in chestIcons) UIUtility.SetImage(chest.Node, info.availableIcon);
        m_timer = new(info.resetTime, 1);
        // With no time left UpdateTime would send a request straight out of the handling of the
        // last answer, so it is skipped.
        if (info.resetTime > 0) UpdateTime();
    }

    void ShowRunes(List<string> sets)
    {
        dropRunesDesc.Write(UIUtility.GetLocal("RUNE/AVAILBLE_RUNES"));
        dropRunesDesc.Show(sets.Count > 0);
        dropRuneIcons.Show(sets.Count > 0);
        RowList.Fill(dropRuneIcons, iconPrefab, sets, static (Picture rune, string set) =>
        {
            var def = RuneMgr.GetSetDef(set);
            UIUtility.SetImage(rune, def.iconStr);
            rune.Node.GetDown<Label>()?.Text = UIUtility.GetLocal(def.name);
        });
    }

    void UpdateTime()
    {
        if (m_timer is null || QUtility.InRealtimeUpdateProgress) return;
        resetTime.Write(QUtility.GetFriendlyTimeString(m_timer.Remaining));
        if (m_timer.Remaining <= 0) m_infoProvider?.ReqUpdate();
    }

    void OpenRules()
    {
        if (m_rolInfo is not null) GameUI.OpenDialog("Rule", new UIRuleInfo { title = m_rolInfo.ruleTitle, content = m_rolInfo.ruleContent });
    }
}
