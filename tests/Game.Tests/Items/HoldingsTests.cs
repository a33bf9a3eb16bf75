/*
 * Checks how the client books changes to the player's items and units when messages are handed
 * straight to their handlers. One test sends new item counts and listens for the quest events that
 * follow; the other takes units from a chest and uses them up for a star. The constructor brings
 * the game to the city first, so that a local player exists.
 */
namespace Quarnel.Tests;

/// <summary>What the server's word and the player's own deeds do to what he owns.</summary>
public sealed class HoldingsTests : GameTest
{
    sealed class Quests : IGameEventHandler
    {
        public readonly List<string> Heard = [];

        /// <summary>
        /// The last part of the event's name and its count make one entry, such as "GETITEM 5".
        /// </summary>
        public void HandleGameEvent(GameEventType type, Deed deed) => Heard.Add($"{type.ToString().Split('_')[^1]} {deed.Count}");
    }

    public HoldingsTests() => Game.ToCity();

    static Player Player => PlayerMgr.GetLocalPlayer()!;

    [Fact]
    public void A_new_count_is_told_as_a_gain_or_a_use()
    {
        const string STONE = "Stone_Troop_Boar";
        var quests = new Quests();
        GameEventType[] types = [GameEventType.GAME_EVENT_TYPE_GETITEM, GameEventType.GAME_EVENT_TYPE_USEITEM, GameEventType.GAME_EVENT_TYPE_ACQUIRETROOPRELIC];
        foreach (var type in types) EventTriggerMgr.Instance.AddTriggerHandler(type, quests);

        // The message carries the new total, so the event's count is the difference from the step
        // before: 5 to 3 is a use of 2, and 3 to 7 a gain of 4. An unchanged total is told as a
        // use of 0.
        foreach (var (count, heard) in new[] { (5, "ACQUIRETROOPRELIC 5, GETITEM 5"), (3, "USEITEM 2"), (3, "USEITEM 0"), (7, "ACQUIRETROOPRELIC 4, GETITEM 4"), (0, "USEITEM 7") })
        {
            quests.Heard.Clear();
            ItemMessage.HandleItemUpdate(new() { id = STONE, count = count });
            Assert.Equal((count, heard), (Player.GetItem(STONE)?.number ?? 0, string.Join(", ", quests.Heard)));
        }
    }

    [Fact]
    public void Units_out_of_a_chest_can_be_used_up_and_only_their_own_kind_teaches_abilities()
    {
        string[] ids = ["Hero_Orrin#1", "Hero_Orrin#2", "Hero_Orrin#3", "Hero_Pell#1"];
        var chest = new MsgOpenChestRsp();
        chest.rewards.AddRange(ids.Select(id =>
            new GameThingInfo { thing = GameThing.GameHero, key = id, unit = HeroMgr.GetSummonedHeroInfo(id, HeroState.HERO_STATE_READY, -1, "") }));
        ItemMessage.HandleChestOpen(chest);
        var star = HeroMgr.GetMemHero(ids[0])!.star;

        Player.HeroMgr.HandleOnAutoPowerUp(ids[0], [.. ids[1..]]);
        var raised = HeroMgr.GetMemHero(ids[0])!;
        // Three helpers give one star. Two of them are Orrins, which brings the active ability to
        // 3; Pell adds nothing to it.
        Assert.Equal((star + 1, 3), (raised.star, HeroMgr.GetAbilityLevel(raised, (int)AbilitySlot.AS_Active)));
        Assert.Equal([ids[0]], ids.Where(Player.HeroMgr.IsHeroSummoned));
    }
}
