/*
 * Shows one slot of the opponent list, filled or empty. SetContent writes a team and resets the
 * selection; without a team, or through SetEmptyContent, ClearInfo blanks the slot. A click on the
 * fight button reports only the index to the battle setup screen above, so that index has to
 * identify the slot there.
 */
namespace Quarnel;

/// <summary>One of the opponents that the Ring offers.</summary>
public sealed class UISelectPvpOpponentItem : Component
{
    public Label? playerName, playerLevel, powerValue, ratingValue, allianceName;
    public Grid? infoGrid;
    public Picture? icon, frameIcon;
    public Button? btnFight;
    public Node? selectedTran, infoRoot;
    public bool selected;
    public int index;
    public string playerId = "";

    public void SetContent(UIPVPPlayerTeamInfo? team, int indexValue)
    {
        // Taken before the null test, so that an empty slot carries its number too.
        index = indexValue;
        if (team is null)
        {
            ClearInfo();
            return;
        }
        playerId = team.playerID;
        allianceName.Write(team.guildShortName);
        allianceName.Show(team.guildShortName != "");
        playerName.Write(team.name);
        playerLevel.Write(team.level.ToString());
        powerValue.Write(UIUtility.NumFormat(team.power));
        ratingValue.Write(UIUtility.NumFormat(team.rating));
        infoGrid?.Reposition();
        UIUtility.SetImage(icon, team.playerIcon, "missing_texture");
        if (team.playerFrameIcon != "") UIUtility.SetImage(frameIcon, team.playerFrameIcon, "missing_texture");
        btnFight.Show(true);
        // The index keeps the names of the slots apart: index 2 gives PvpOpponent_2.
        if (btnFight != null) GameButton.ScriptSetup(btnFight.Node, $"PvpOpponent_{index}");
        SetSelected(false);
    }

    public void SetEmptyContent(int indexValue)
    {
        index = indexValue;
        ClearInfo();
    }

    public void ClearInfo()
    {
        // An empty id says that nobody stands here; the fight button is hidden below, so the slot
        // cannot be clicked.
        playerId = "";
        playerName.Write("");
        playerLevel.Write("0");
        powerValue.Write("0");
        ratingValue.Write("0");
        UIUtility.SetImage(icon, "missing_texture");
        UIUtility.SetImage(frameIcon, "missing_texture");
        btnFight.Show(false);
    }

    public void SetSelected(bool value)
    {
        selected = value;
        // The mark and the details exclude each other: selecting the slot hides infoRoot.
        selectedTran.Show(value);
        infoRoot.Show(!value);
    }

    protected override void OnCreated() => btnFight?.OnClick.Add(HandleItemClick);

    void HandleItemClick() => Node.GetUp<GameScreenBattlePvpSetup>()?.HandleOpponentItemSelect(index);
}
