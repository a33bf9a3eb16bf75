/*
 * Passes screen switches on to GameUI, either with the caller's snapshot or with what the screen's
 * row in Place provides; an empty name switches nothing.
 */
namespace Quarnel;

/// <summary>Switches to a screen with what it shows when nobody says otherwise.</summary>
public static class ContextUI
{
    public static void SwitchScreenWithSnapshot(string screen, object? snapshot, bool doTrans)
    {
        if (screen != "") GameUI.SwitchScreen(screen, doTrans, snapshot, "", true);
    }

    public static void SwicthScreenWithDefaultSnapshot(string screen, bool doTrans, int forceToTab)
    {
        if (GameCore.IsQuiting || screen == "") return;
        var place = Place.Of(screen);
        // AbilityTree, for one, is shown as PlayerElement; a screen without a row keeps its name,
        // the asked transition and a null snapshot.
        GameUI.SwitchScreen(place?.ShownAs ?? screen, doTrans && place is not { IsInstant: true }, place?.Shows?.Invoke(forceToTab),
            screen == "CombatReport" ? "screen_combat_end" : "", true);
    }

    public static string GetModeDefaultScreen(GameMode mode) => mode switch
    {
        GameMode.GAMEMODE_MANOR => "Manor",
        GameMode.GAMEMODE_CAMPAIGN => "Campaign",
        _ => "",
    };
}
