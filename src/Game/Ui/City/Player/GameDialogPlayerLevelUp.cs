namespace Quarnel;

/// <summary>Celebrates a new level, in three steps.</summary>
public sealed class GameDialogPlayerLevelUp : Component, IGameDialog
{
    public Label? labelName, labelLevelTo, labelTip;
    public Node? iconPlayer, rewardItemRoot, fxPos;
    public Template? rewardItem;
    public Button buttonClose = null!;
    public string effectName = "", centerEffectName = "";

    /// <summary>Seconds between the steps.</summary>
    public float stepTime = 0.5f;

    UIPlayerLevelUpInfo? curInfo;
    IFXInstance? m_levelUpFx;

    public bool OnOpen(object? passby)
    {
        curInfo = passby as UIPlayerLevelUpInfo;
        if (curInfo is null)
        {
            Log.Error("Passby of dialog \"PlayerLevelUp\" should be UIPlayerLevelUpInfo");
            return false;
        }
        Write(labelName, curInfo.name);
        CreateRewards(curInfo.rewards ?? []);
        if (iconPlayer.OrNone() is { } portrait) UIUtility.SetImage(portrait, curInfo.icon, "missing_texture");
        Write(labelLevelTo, curInfo.title != "" ? curInfo.title : UIUtility.Format(UIUtility.GetLocal("NEW_LEVEL_TITLE"), curInfo.levelTo));
        Write(labelTip, curInfo.tip != "" ? curInfo.tip : UIUtility.Format(UIUtility.GetLocal("PLAYER_LEVEL_UP_MAX_HERO_LEVEL_TIP"), curInfo.maxHeroLevel));
        SoundMgr.PlayUISound("player_new_level");
        DisplayLevelUp();
        SetItemsEnable(false);
        Run(Reveal());
        return false;
    }

    public bool OnClose() => false;

    protected override void OnCreated() => buttonClose.OnClick.Add(HandleOnButtonCloseClick);

    void HandleOnButtonCloseClick()
    {
        GameUI.CloseDialog("PlayerLevelUp");
        StopTasks();
        StopLevelUpFx();
    }

    IEnumerator<Wait> Reveal()
    {
        yield return Wait.RealSeconds(stepTime);
        Show(labelTip?.Node, HasHigherHeroCap || curInfo!.tip != "");
        yield return Wait.RealSeconds(stepTime);
        Show(rewardItemRoot, curInfo!.rewards is { Count: > 0 });
        yield return Wait.RealSeconds(stepTime);
        Show(buttonClose.Node, true);
    }

    bool HasHigherHeroCap => PlayerMgr.GetLevelStaticInfo(curInfo!.levelFrom).unitLevelCap < PlayerMgr.GetLevelStaticInfo(curInfo.levelTo).unitLevelCap;

    void SetItemsEnable(bool value)
    {
        Show(labelTip?.Node, value);
        Show(rewardItemRoot, value);
        Show(buttonClose.Node, value);
    }

    void CreateRewards(List<UIGameThingInfo> rewards)
    {
        if (rewardItemRoot.OrNone() is not { } root || rewardItem is null) return;
        QUtility.ClearChildren(root);
        foreach (var reward in rewards)
        {
            var tile = rewardItem.Make(root);
            if (tile.Child("icon") is { } icon) UIUtility.SetImage(icon, reward.icon);
            Write(tile.Child("count")?.Get<Label>(), reward.isHideCount && reward.count == 0 ? "" : reward.count.ToString());
        }
        root.Get<Grid>()?.Reposition();
    }

    void DisplayLevelUp()
    {
        if (fxPos.OrNone() is not { } place) return;
        if (centerEffectName != "") UIUtility.PlayUIFX(centerEffectName, null, place);
        if (effectName != "") m_levelUpFx = UIUtility.PlayUIFXWithFXReturn(effectName, null, place);
    }

    void StopLevelUpFx()
    {
        if (m_levelUpFx is not null) FXMgr.StopFX(m_levelUpFx);
        m_levelUpFx = null;
    }

    static void Write(Label? label, string text)
    {
        if (label is not null) label.Text = text;
    }

    static void Show(Node? part, bool isShown)
    {
        if (part.OrNone() is { } live) live.Active = isShown;
    }
}
