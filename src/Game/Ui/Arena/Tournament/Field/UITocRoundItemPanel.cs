/*
 * Shows one round with its level, chest, lock and heroes, and passes clicks on as the round's
 * number. SetContent stores that number, and the handlers added in OnCreated read it at the moment
 * of the click, so one panel can be refilled for another round.
 */
namespace Quarnel;

/// <summary>One round of a battle of several rounds. Whoever shows it answers its buttons.</summary>
public sealed class UITocRoundItemPanel : Component
{
    const string ICON_CHEST_EPIC = "icon_chest_epic", ICON_CHEST_COMMON = "icon_chest_common";

    public UIBattlePlayerHeroItem?[] team = [];
    public Label? nameValue, levelValue, roundValue;
    public Node? lockValue;
    public Button? btnBattle, btnChest;
    public Sprite? iconChest;
    public Action<int>? OnEnterBattle, OnGetChest;

    /// <summary>
    /// Zero means that no round is set, and the battle button then does nothing.
    /// </summary>
    int m_round;

    public void SetContent(UITocRoundItemInfo? roundItem)
    {
        // Set before the null check, so that a missing round disarms the battle button although
        // the old texts stay.
        m_round = roundItem?.round ?? 0;
        if (roundItem is null) return;
        roundValue.Write(UIUtility.Format("{0}", roundItem.round));
        nameValue.Write(roundItem.name);
        levelValue.Write(UIUtility.Format(UIUtility.GetLocal("HISTORY/LEVEL_PREFIX"), roundItem.level));
        UIUtility.SetSprite(iconChest, roundItem.isChestEpic ? ICON_CHEST_EPIC : ICON_CHEST_COMMON);
        // Any status other than these two shows neither the button nor the lock.
        btnBattle.Show(roundItem.status == UITocRoundItemStatus.UnLocked);
        lockValue.Show(roundItem.status == UITocRoundItemStatus.Locked);
        foreach (var (index, slot) in team.Index())
        {
            // A slot beyond the end of the list gets null as its hero, and its status is not
            // touched.
            var hero = roundItem.heros?.ElementAtOrDefault(index);
            slot.OrNone()?.SetInfo(hero);
            if (hero is not null) slot.OrNone()?.SetStatus(hero.status);
        }
    }

    protected override void OnCreated()
    {
        btnBattle?.OnClick.Add(HandleBtnBattleClick);
        btnChest?.OnClick.Add(HandleBtnChestClick);
    }

    void HandleBtnBattleClick()
    {
        if (m_round > 0) OnEnterBattle?.Invoke(m_round);
    }

    void HandleBtnChestClick() => OnGetChest?.Invoke(m_round);
}
