/*
 * Links the luck tree screen to its views: a LuckSpriteType picks a sub-view's provider, which the
 * view receives through SetInfo.
 */
namespace Quarnel;

public enum LuckSpriteType { Mythical, Daily, Legendary, Shining, Fortune, None }

/// <summary>What the luck tree hands to one of its views.</summary>
public interface ILuckTreeSubViewInfoProvider;

public interface ILuckTreeSubView
{
    /// <summary>
    /// The parameter type has no members, so a view must cast it to the provider it needs, such as
    /// IChestInfoProvider.
    /// </summary>
    void SetInfo(ILuckTreeSubViewInfoProvider value);
    bool CanTurnBack();
}

public interface ILuckTreeInfoProvider
{
    bool NotifySpriteClick(LuckSpriteType luckSpriteType);
    void TurnBack();
    void EntryScreen();
    void ExitScreen();
    event Action<LuckSpriteType>? OnTargetUIShow;
    ILuckTreeSubViewInfoProvider? GetLuckTreeSubViewInfo(LuckSpriteType luckSpriteType);
    bool MythicalUnlocked { get; }
    bool NoticeFortuneteller { get; }
    bool NoticeLegendary { get; }
    bool NoticeMysteryChest { get; }
}
