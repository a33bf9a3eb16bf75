/*
 * Shows a hero card that closes itself. OnOpen fills the card and makes it transparent, and
 * OnEnabled plays the opening tween and sets a delayed call. That call plays the tween the other
 * way and sets a second one, which closes the dialog, about 2.5 seconds after enabling in total.
 * The delayed calls go by method name, so a renamed method has to stay reachable through nameof.
 */
namespace Quarnel;

/// <summary>A card that shows for a moment how close the player has come to a hero.</summary>
public sealed class GameDialogHeroRelicGains : Component, IGameDialog<UIHeroCouncilInfo>
{
    const string NAME = "HeroRelicGains";
    const float S_CLOSE_DELAY_TIME = 2, FADE_TIME = 0.5f;

    public Picture? heroIcon, spellIcon, race, rarity;
    public Sprite? frame;
    public Label? labelName, labelUnit, relicCurrent, relicMax;
    public StarRating? starRating;
    public Slider? relicProgressBar;
    public Panel targetPanel = null!;

    public void OnOpen(UIHeroCouncilInfo info)
    {
        SetContent(info);
        targetPanel.Alpha = 0;
    }

    protected override void OnEnabled()
    {
        UIUtility.PlayTweener(targetPanel.Node, true);
        Call(nameof(DelayToCloseDialog), S_CLOSE_DELAY_TIME);
    }

    void SetContent(UIHeroCouncilInfo info)
    {
        heroIcon.Show(info.UseHeroIcon);
        spellIcon.Show(!info.UseHeroIcon);
        UIUtility.SetImage(info.UseHeroIcon ? heroIcon : spellIcon, info.icon, "missing_texture");
        UIUtility.SetRarityFrame(frame?.Node, info.rarity, info.unitClass);
        labelName.Write(UIUtility.GetLocal(info.name));
        starRating?.SetStars(info.starRating);
        labelUnit.Write(info.heroProfession);
        // The icon found by rarity is stored in the info object itself, so whoever shares that
        // object sees it too.
        if (info.iconRarity == "") info.iconRarity = HeroMgr.GetRarityDef(info.rarity)?.icon ?? "";
        ShowIcon(race, info.iconRace);
        ShowIcon(rarity, info.iconRarity);
        // An owned hero ends here, and the bar and both counters keep what they held.
        if (info is not UIHeroCouncilInfoLocked missing) return;
        // The cast avoids integer division: 30 of 80 gives 0.375, not 0. With nothing required the
        // bar is left alone.
        if (missing.stoneRequired > 0) relicProgressBar?.Value = (float)missing.stoneCurrent / missing.stoneRequired;
        relicCurrent.Write(missing.stoneCurrent.ToString());
        relicMax.Write(missing.stoneRequired.ToString());
    }

    static void ShowIcon(Picture? picture, string icon)
    {
        picture.Show(icon != "");
        if (icon != "") UIUtility.SetImage(picture, icon, "missing_texture");
    }

    void DelayToCloseDialog()
    {
        targetPanel.Alpha = 1;
        UIUtility.PlayTweener(targetPanel.Node, false);
        Call(nameof(HandleBtnCloseClick), FADE_TIME);
    }

    void HandleBtnCloseClick()
    {
        CancelCalls(nameof(HandleBtnCloseClick));
        CancelCalls(nameof(DelayToCloseDialog));
        // The dialog may have been closed during the fade, hence the question first.
        if (GameUI.IsDialogOpened(NAME)) GameUI.CloseDialog(NAME);
    }
}
