/*
 * Fills the level-up dialog, then uncovers it step by step. OnOpen writes the content, starts
 * sound and effects, and hides tip, rewards and close button. Three static events of
 * UIAnimatorEndTrigger then bring these back in turn, and they are heard only between OnEnabled
 * and OnDisabled. Until the third event has come, the close button stays hidden.
 */
namespace Quarnel;

/// <summary>Celebrates a new level. Tip, rewards and the way out appear one after the other, as its animation says.</summary>
public sealed class GameDialogPlayerLevelUp : UIReportLootBaseView, IGameDialog<UIPlayerLevelUpInfo>
{
    public Label? labelName, labelLevelTo, labelTip;
    public Node? iconPlayer, fxPos;
    public Button buttonClose = null!;
    public string effectName = "", centerEffectName = "";

    UIPlayerLevelUpInfo? curInfo;
    IFXInstance? m_levelUpFx;

    public void OnOpen(UIPlayerLevelUpInfo info)
    {
        curInfo = info;
        SetContent(curInfo);
        SoundMgr.PlayUISound("player_new_level");
        DisplayLevelUp();
        // Comes after SetContent, which fills tip and rewards but does not hide them. A caller of
        // SetContent alone therefore sees everything at once.
        SetItemsEnable(false);
    }

    public void SetContent(UIPlayerLevelUpInfo info)
    {
        labelName?.Text = info.name;
        CreateRewards(info.rewards, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
        if (iconPlayer is not null) UIUtility.SetImage(iconPlayer, info.icon, "missing_texture");
        // A given title wins. With an empty one and levelTo 8, the headline is the NEW_LEVEL_TITLE
        // text with 8 put in.
        labelLevelTo?.Text = info.title != "" ? info.title : UIUtility.Format(UIUtility.GetLocal("NEW_LEVEL_TITLE"), info.levelTo);
        labelTip?.Text = info.tip;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buttonClose.OnClick.Add(HandleOnButtonCloseClick);
    }

    protected override void OnEnabled()
    {
        // The events are static and outlive the dialog, so each += here needs its -= in
        // OnDisabled, or a closed dialog would still be called.
        UIAnimatorEndTrigger.animatorEndTrigger += HandleAnimatorEnd1;
        UIAnimatorEndTrigger.animatorEndTrigger2 += HandleAnimatorEnd2;
        UIAnimatorEndTrigger.animatorEndTrigger3 += HandleAnimatorEnd3;
    }

    /// <summary>Not only its own button closes it.</summary>
    protected override void OnDisabled()
    {
        UIAnimatorEndTrigger.animatorEndTrigger -= HandleAnimatorEnd1;
        UIAnimatorEndTrigger.animatorEndTrigger2 -= HandleAnimatorEnd2;
        UIAnimatorEndTrigger.animatorEndTrigger3 -= HandleAnimatorEnd3;
    }

    void HandleOnButtonCloseClick()
    {
        GameUI.CloseDialog("PlayerLevelUp");
        StopLevelUpFx();
    }

    void HandleAnimatorEnd1()
    {
        // An empty tip stays hidden, as do empty or missing rewards at the next cue.
        if (curInfo is { tip: not "" }) labelTip?.Node.Active = true;
    }

    void HandleAnimatorEnd2()
    {
        if (curInfo is { rewards.Count: > 0 }) rewardItemRoot?.Active = true;
    }

    void HandleAnimatorEnd3() => buttonClose.Node.Active = true;

    void SetItemsEnable(bool value)
    {
        labelTip?.Node.Active = value;
        rewardItemRoot?.Active = value;
        buttonClose.Node.Active = value;
    }

    void DisplayLevelUp()
    {
        if (fxPos is null) return;
        UIUtility.PlayUIFX(centerEffectName, null, fxPos);
        // Of the two effects only this one is kept, because StopLevelUpFx needs the instance to
        // end it.
        m_levelUpFx = UIUtility.PlayUIFXWithFXReturn(effectName, null, fxPos);
    }

    void StopLevelUpFx()
    {
        if (m_levelUpFx is not null) FXMgr.StopFX(m_levelUpFx);
        m_levelUpFx = null;
    }
}
