/*
 * Connects the panel's buttons to what they do. OnCreated adds the handlers; star, stone and
 * summon clicks go to the GameScreenHero above the panel, while the story and the list of XP items
 * open within it. Widgets may be missing, and their buttons are then skipped.
 */
namespace Quarnel;

public sealed partial class UIHeroAbilityPanel
{
    const float ADD_XP_BOUNDS = 1.5f;

    public Button? btnHeroStory, btnStoryClose, btnStoneAdd, btnSummon;
    public Node? addXpGuideFx, starUpGuideFx;

    public void SetStarUpGuideFx(bool isActive) => starUpGuideFx.Show(isActive);
    public void SetAddXpGuideFx(bool isActive) => addXpGuideFx.Show(isActive);

    protected override void OnCreated()
    {
        abilityWindow.Show(false);
        btnHeroStory?.OnClick.Add(OpenStory);
        btnStoryClose?.OnClick.Add(() => panelStory.Show(false));
        btnStarUp?.OnClick.Add(AskForStar);
        btnAddXp?.OnClick.Add(HandleOnButtonAddXp);
        // The screen is looked up at each click, so the panel need not lie under it yet when
        // created.
        btnStoneAdd?.OnClick.Add(() => Node.GetUp<GameScreenHero>()?.OnButtonAddStoneClicked());
        btnSummon?.OnClick.Add(AskForSummon);
        if (btnAddXp != null) GameButton.ScriptSetup(btnAddXp.Node, "ButtonAddXp", ADD_XP_BOUNDS);
    }

    void HandleOnButtonAddXp()
    {
        // A refused click changes nothing, so the guide effect stays too.
        if (!ButtonMgr.CheckGameButton(btnAddXp?.Node)) return;
        SetAddXpGuideFx(false);
        if (expItemListView == null) return;

        expItemListView.ClearExpItemTapUse();
        // The same button opens and closes the list. On the artifact screen it can only close it.
        if (IsXpListOpen) HideExpItemList();
        else if (curScreenType != ScreenUnitType.ARTIFACT) OpenXpList(HeroMgr.GetXpItemTag(HeroMgr.ConvertScreenTypeToUnitClass(curScreenType)));
    }

    void AskForStar()
    {
        if (ButtonMgr.CheckGameButton(btnStarUp?.Node)) Node.GetUp<GameScreenHero>()?.ShowHeroStarUpInventory();
        // Goes off even if the click was refused, unlike the XP guide.
        SetStarUpGuideFx(false);
    }

    void AskForSummon()
    {
        if (curUnit is { canSummon: true }) Node.GetUp<GameScreenHero>()?.OnButtonHeroSummonClicked();
    }

    void OpenStory()
    {
        if (curUnit is not { story: not "" }) return;
        panelStory.Show(true);
        infoPopup.Show(false);
        UIUtility.SetLocal(labelStoryReady, curUnit.description);
        UIUtility.SetLocal(labelTale, curUnit.story);
    }

    void HandleLikeClick()
    {
        // Only a change that HeroMgr accepts reaches the unit and is sent on.
        if (curUnit is null || likeCheckBox == null || !HeroMgr.UpdateUnitLike(curUnit.id, likeCheckBox.CurrentValue)) return;
        curUnit.like = likeCheckBox.CurrentValue;
        HeroMessage.SendUnitLikeReq(curUnit.id, curUnit.like);
    }
}
