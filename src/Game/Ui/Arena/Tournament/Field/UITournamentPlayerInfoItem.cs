/*
 * Draws a participant's card, switching between normalRoot and defaultRoot according to whether
 * there is a player.
 */
namespace Quarnel;

/// <summary>One participant: his face, his name, his power.</summary>
public sealed class UITournamentPlayerInfoItem : Component
{
    public Label? playerName, allianceName, power;
    public Node? icon, iconFrame;
    public Node? normalRoot, defaultRoot;       // with a player, and without one

    public void SetContent(UITournamentPlayerInfo? info)
    {
        normalRoot.Show(info is not null);
        defaultRoot.Show(info is null);
        // Without a player the labels and pictures keep their old values, hidden only by the
        // switch of roots above.
        if (info is null) return;
        playerName.Write(info.playerName);
        allianceName.Write(info.allianceName);
        power.Write(UIUtility.FormatValueString(info.power, UIValueType.Number));
        // The last argument names the picture to fall back on.
        UIUtility.SetImage(icon, info.icon, "missing_texture");
        UIUtility.SetImage(iconFrame, info.iconFrame, "missing_texture");
    }
}
