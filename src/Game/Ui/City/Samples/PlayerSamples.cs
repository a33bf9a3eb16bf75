/*
 * Fills the player's windows with invented values. The two profile pictures share Profile, which
 * opens the real screen with a sample provider. The others set fields of their dialogs directly,
 * past the steps that need a running game.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The player's own windows, filled for their pictures.</summary>
static class PlayerSamples
{
    [Sample]
    static void PlayerCenter(Node root) => Profile(root);

    /// <summary>
    /// Raises the click of the edit button, so the editor opens and fills itself as in play.
    /// Profile must have opened the screen before, because the editor takes its values from the
    /// provider.
    /// </summary>
    [Sample]
    static void PlayerEditor(Node root) => Profile(root).btnEdit!.OnClick.Raise();

    [Sample]
    static void Options(Node root)
    {
        var dialog = Layouts.Make<GameDialogOptions>(root);
        (Slider Bar, Label Number, float Value, string Text)[] bars =
            [(dialog.musicBar!, dialog.musicPercent!, 0.65f, "65%"), (dialog.soundEffectBar!, dialog.soundEffectPercent!, 1, "100%"), (dialog.qualityBar!, dialog.qualityLabel!, 0.67f, "high")];
        foreach (var (bar, number, value, text) in bars)
        {
            bar.OnChange.Clear();           // there is no game that could hear of it
            (bar.Value, number.Text) = (value, $"[8D8D8DFF]({text})");
        }
        // Ticks the first two toggles without telling their handlers. The range needs at least two
        // toggles under the root.
        foreach (var toggle in dialog.toggleRoot!.Node.GetAllDown<Toggle>()[..2]) toggle.Set(true, notify: false);
        (dialog.timeZoneValue!.Text, dialog.languageValue!.Text) = (UIUtility.GetLocal("TIMEZONE/UTC+1"), "English");
    }

    /// <summary>
    /// Calls SetContent and not OnOpen, so no sound or effect starts and nothing is hidden to wait
    /// for the animation. The title stays empty, so the headline is made from level 8.
    /// </summary>
    [Sample]
    static void PlayerLevelUp(Node root) => Layouts.Make<GameDialogPlayerLevelUp>(root).SetContent(new()
    {
        name = "Anna of the Hill", icon = "portrait_sign_hearth", levelTo = 8,
        tip = "Heroes and troops can now grow up to level 14. Places for spells: 1.\nNow open to you: Fairground.",
        rewards =
        [
            Reward(GameThing.GameGoldCurrency, "icon_resgoldcurrency", 2400), Reward(GameThing.GameFoodCurrency, "icon_resfoodcurrency", 60),
            Reward(GameThing.GameGemCurrency, "icon_resgemcurrency", 20), Reward(GameThing.GameTalentPoint, "icon_restalentpoint", 1),
        ],
    });

    [Sample]
    static void SetPlayerName(Node root) => Layouts.Make<GameDialogPlayerName>(root).inputName.Value = "Annabel";

    [Sample]
    static void CityTheme(Node root)
    {
        var dialog = Layouts.Make<DialogSelectCityTheme>(root);
        foreach (var look in (string[])["day", "dusk"])
        {
            // The labels are written directly, not through SetContent, which would look up an item
            // for the theme.
            var choice = dialog.choiceTemplate.Make<UICityThemeSelectHelper>(dialog.grid!.Node);
            UIUtility.SetImage(choice.cityThemeIcon, $"picture_town_{look}");
            choice.cityThemeName!.Text = UIUtility.GetLocal($"ITEM/THEME_{look.ToUpperInvariant()}_NAME");
            choice.btnTarget!.Set(look == "day", notify: false);
        }
    }

    static GameScreenPlayer Profile(Node root)
    {
        var (screen, profile) = (Layouts.Make<GameScreenPlayer>(root), SampleProfile.Anna());
        screen.OnOpen(profile);
        // Set after OnOpen, which hides this button when there are fewer than two themes.
        screen.buttonCityTheme!.Node.Active = true;
        // Must follow OnOpen, for only then does the screen listen to the provider.
        profile.TellDeeds();
        return screen;
    }

    /// <summary>
    /// The icon name also serves as the name of the reward.
    /// </summary>
    static UIGameThingInfo Reward(GameThing thing, string icon, int count) =>
        new() { thing = thing, name = icon, icon = icon, count = count, itemType = UIItemType.Resource, isHideCount = false };
}
