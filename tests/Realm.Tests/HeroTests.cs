/*
 * Checks what players do to make heroes stronger: feeding them, raising their stars, changing
 * their tools and summoning them from splinters. Most tests stock a player directly through
 * Change, send a request that must be refused, then an honest one, and compare the stored state.
 * The requests carry the client's own reckoning, so many cases forge one part of it and expect
 * that part's own error code. Give fills the player's stores and Meal builds a feeding request for
 * Brann.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class HeroTests : RealmTest
{
    [Fact]
    public void Oil_makes_a_hero_grow_as_far_as_his_player_and_his_star_allow()
    {
        var client = Player();
        Change(client, player => Give(player, ("Middle_XP_Hero", 2), ("Major_XP_Hero", 10), ("Minor_XP_Troop", 1)));
        Assert.Equal(ErrorCode.EXP_ITEM_NOT_CORRECT, client.AskInVain(MSG_HERO_EXP_REQ, Meal("Minor_XP_Troop", 1, 400, 4)));
        // The request states the level the hero should reach. The same meal claiming level 10 is
        // refused and claiming level 8 is accepted, so the claim must match the realm's own sum.
        Assert.Equal(ErrorCode.HERO_GET_EXP_CHECK_FAILED, client.AskInVain(MSG_HERO_EXP_REQ, Meal("Middle_XP_Hero", 1, 3000, 10)));
        client.Confirm(MSG_HERO_EXP_REQ, Meal("Middle_XP_Hero", 1, 3000, 8));
        // The meal is worth 3000, yet the hero stands at 2199: what goes beyond the highest level
        // allowed is lost. One Middle_XP_Hero is left, so the refusal that follows is about his
        // level and not an empty store.
        Assert.Equal((2199, 8), Brann());
        Assert.Equal(ErrorCode.HERO_ALREADY_MAX_LEVEL, client.AskInVain(MSG_HERO_EXP_REQ, Meal("Middle_XP_Hero", 1, 3000, 8)));

        // A higher player level lifts the first bound. The hero then climbs from 8 to 20, where
        // his single star holds him.
        Change(client, player => player.Data.level = 30);
        client.Confirm(MSG_HERO_EXP_REQ, Meal("Major_XP_Hero", 10, 60000, 20));
        Assert.Equal(20, Brann().Level);
        // The meal before used all ten, at 6000 each, so the store is now empty.
        Assert.Equal(ErrorCode.NOT_ENOUGH_ITEM, client.AskInVain(MSG_HERO_EXP_REQ, Meal("Major_XP_Hero", 1, 6000, 20)));

        (int Exp, int Level) Brann() => Look(client, player => (player.Unit("Hero_Brann").exp, player.Unit("Hero_Brann").level));
    }

    /// <summary>Brann has two stars; two pairs of lamplings become the two helpers that he needs.</summary>
    [Theory]
    [InlineData("honest", null)]
    [InlineData("no marks", ErrorCode.HERO_STAR_UP_MARK_NOT_ENOUGH)]
    [InlineData("another element for his own", ErrorCode.HERO_STAR_UP_MARK_NOT_ENOUGH)]
    [InlineData("too little oil", ErrorCode.HERO_GET_EXP_CHECK_FAILED)]
    [InlineData("a troop's wax", ErrorCode.EXP_ITEM_NOT_CORRECT)]
    [InlineData("half a group", ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO)]
    [InlineData("a troop", ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO)]
    [InlineData("one twice", ErrorCode.HERO_NOT_FOUND)]
    [InlineData("a friend", ErrorCode.HERO_LOCKED)]
    [InlineData("a defender", ErrorCode.HERO_LOCKED)]
    [InlineData("one on an errand", ErrorCode.HERO_LOCKED)]
    [InlineData("a level short", ErrorCode.HERO_STAR_UP_NOT_MAX_LEVEL)]
    public void A_forged_bill_for_a_star_is_refused_and_changes_nothing(string forgery, ErrorCode? refusal)
    {
        var client = Player();
        // The request starts out honest. Each case spoils one thing, either here in the player's
        // state or later in the request, so that only one check can refuse it.
        var request = new MsgAutoPowerUpReq { main = "Hero_Brann" };
        AutoPowerUpSource oil = new() { isExp = true, itemName = "Major_XP_Hero", count = 10 },
            fire = new() { resType = ResourceType.ResFireCurrency, count = 500 },
            air = new() { resType = ResourceType.ResAirCurrency, count = 300 };
        request.resource.AddRange([oil, fire, air]);
        Change(client, player =>
        {
            Give(player, ("Major_XP_Hero", 10), ("Major_XP_Troop", 10));
            player.Earn(GameThing.GameFireCurrency, 500);
            // The player owns 800 air though the honest bill asks for 300. The forged bill of 0
            // fire and 800 air can therefore be paid, and is refused for its element and not for
            // want of marks.
            player.Earn(GameThing.GameAirCurrency, 800);
            var brann = player.Unit("Hero_Brann");
            brann.star = 2;
            // 28 is the level that two stars demand, and 27 is one short.
            brann.level = forgery == "a level short" ? 27 : 28;
            // Each copy gets an id of its own. The first keeps the plain name Hero_Lampling1, and
            // that is the one which the next lines make a friend, send on an errand or set to
            // defend.
            for (var i = 0; i < 4; i++) request.comsumeUnits.Add(player.AddUnit("Hero_Lampling1").id);
            player.Unit("Hero_Lampling1").like = forgery == "a friend";
            if (forgery == "one on an errand")
            {
                player.Data.missions[0].state = MissionStateType.MISSION_STATE_TYPE_INPROGRESS;
                player.Data.missions[0].heroIds.Add("Hero_Lampling1");
            }
            if (forgery != "a defender") return;
            player.Data.pvpChapters.Add(new() { defendTeam = new() });
            player.Data.pvpChapters[^1].defendTeam!.units.Add(new() { id = "Hero_Lampling1" });
        });
        // The request's list holds these same oil, fire and air objects, so a change to them
        // changes the bill. The cases not named here are honest or were prepared in the player's
        // state above.
        switch (forgery)
        {
            case "no marks": request.resource.Remove(air); break;
            case "another element for his own": (fire.count, air.count) = (0, 800); break;
            case "too little oil": oil.count = 1; break;
            case "a troop's wax": oil.itemName = "Major_XP_Troop"; break;
            case "half a group": request.comsumeUnits.RemoveAt(3); break;
            case "a troop": request.comsumeUnits[3] = "Troop_Boar"; break;
            case "one twice": request.comsumeUnits[3] = request.comsumeUnits[2]; break;
        }

        if (refusal is null) client.Send(MsgProto.Of(MSG_AUTO_POWERUP_REQ, request));
        else Assert.Equal(refusal, client.AskInVain(MSG_AUTO_POWERUP_REQ, request));
        // An honest bill gives the third star, takes four of seven heroes, all ten oils and 500
        // fire, and leaves four artifacts, as many as the heroes used up. After a refusal every
        // one of these figures is as it was set up.
        Assert.Equal(refusal is null ? (3, 3, 4, 0, 0) : (2, 7, 0, 10, 500), Look(client, player => (player.Unit("Hero_Brann").star,
            player.Heroes.Count(), player.Data.artifacts.Count, player.CountOf("Major_XP_Hero"), player[GameThing.GameFireCurrency])));
    }

    [Fact]
    public void Nobody_wears_or_learns_from_what_is_not_for_him()
    {
        var client = Player();
        Change(client, player => Give(player, ("Tool_Sorrel_LongYew", 1), ("Ability_Item_Troop", 1)));
        // One tool lies loose in the store and the other is worn by Sorrel. The first serves to
        // test wearing, the second to test using up a tool that is in use.
        var (bow, sorrels) = Look(client, player => (player.Data.artifacts[0].id, player.Unit("Hero_Sorrel").artifact!.id));

        Assert.Equal(ErrorCode.ARTIFACT_OWNER_DEF_NOT_EXIST,
            client.AskInVain(MSG_HERO_CHANGE_ARTIFACT_REQ, new MsgHeroChangeArtifactReq { heroId = "Hero_Brann", id = bow }));
        Assert.Equal(ErrorCode.HERO_LOCKED,
            client.AskInVain(MSG_ARTIFACT_SKILL_UP_REQ, new MsgArtifactSkillUpReq { target = bow, consumedUnit = $"Tool_Sorrel_Bow*{sorrels}" }));
        Assert.Equal(ErrorCode.PLAYER_HERO_SKIN_NOT_EXIST,
            client.AskInVain(MSG_HERO_CHANGE_SKIN_REQ, new MsgHeroChangeSkinReq { hero = "Hero_Brann", skinSlot = 1 }));
        Assert.Equal(ErrorCode.ITEM_WRONG_ABILITY_ITEM, client.AskInVain(MSG_UNIT_SKILL_UP_REQ,
            new MsgUnitSkillUpReq { target = "Hero_Brann", slot = 2, isAbilityItem = true, consumedUnit = "Ability_Item_Troop" }));
    }

    [Fact]
    public void A_hero_from_before_there_were_tools_gets_his_own()
    {
        var client = Player();
        // Takes the tool away to imitate an older record; loading the player has to put it back.
        Change(client, player => player.Unit("Hero_Brann").artifact = null);

        var tools = client.Load().unitLists[0].units.ConvertAll(hero => hero.artifact!);
        Assert.Equal(("Tool_Brann_Maul", "Hero_Brann"), (tools[0].name, tools[0].ownerId));
        // Tools handed out in one go must not share an id, since requests name a tool by it.
        Assert.Distinct(tools.Select(tool => tool.id));
    }

    [Fact]
    public void A_better_star_costs_a_comrade_and_marks_and_brings_his_skill()
    {
        var client = Player();
        var request = new MsgHeroPowerUpReq { hero = "Hero_Brann", starUp = true };
        // A second copy of a hero gets his name with #1 behind it, so this id exists only after
        // AddUnit below has run.
        request.consumeHeroes.Add("Hero_Brann#1");
        Change(client, player =>
        {
            player.AddUnit("Hero_Brann");
            player.Unit("Hero_Brann").level = 20;
            // The star costs 150 fire. With 149 the request fails; two more make 151, and the one
            // left over is checked at the end.
            player.Earn(GameThing.GameFireCurrency, 149);
        });
        Assert.Equal(ErrorCode.PLAYER_ELEMENT_COIN_NOT_ENOUGH, client.AskInVain(MSG_HERO_POWER_UP_REQ, request));
        Change(client, player => player.Earn(GameThing.GameFireCurrency, 2));

        var replies = client.Send(MsgProto.Of(MSG_HERO_POWER_UP_REQ, request));
        Assert.Equal([MSG_GAME_DATA_UPDATE_NTY, MSG_PRE_CALC_RSP, MSG_PLAYER_PUSH_EVENT_NTY], replies.Select(reply => reply.header.id));
        var data = client.Load();
        // A single Brann remains, so the comrade was used up. That is also why the same request is
        // refused when it is sent again.
        var brann = Assert.Single(data.unitLists[0].units, unit => unit.id.StartsWith("Hero_Brann"));
        Assert.Equal((2, 2, 1), (brann.star, brann.abilities.Find(ability => ability.slot == 2)!.level, data.resources[(int)ResourceType.ResFireCurrency]));
        Assert.Equal(ErrorCode.HERO_NOT_FOUND, client.AskInVain(MSG_HERO_POWER_UP_REQ, request));
    }

    [Fact]
    public void Splinters_summon_their_hero()
    {
        var client = Player();
        var request = new MsgHeroSummonReq { summonHero = "Hero_Liss" };
        Assert.Equal(ErrorCode.HERO_NOT_ENOUGH_STONE, client.AskInVain(MSG_HERO_SUMMON_REQ, request));
        Change(client, player => player.AddItem("Stone_Hero_Liss", 400));
        Assert.Equal("Hero_Liss", client.Ask<MsgHeroSummonRsp>(MSG_HERO_SUMMON_REQ, request).summonedHero!.id);
        Assert.Contains(client.Load().unitLists[0].units, unit => unit is { id: "Hero_Liss", state: HeroState.HERO_STATE_READY });
    }

    /// <summary>
    /// The names have to be known to ThingOf, as its result is used without a check for null.
    /// </summary>
    static void Give(Quarnel.Realm.Player player, params (string Name, int Count)[] things) =>
        player.Give(things.Select(thing => Quarnel.Realm.Loot.ThingOf(thing.Name, thing.Count)!));

    /// <summary>
    /// The experience is written twice, as the whole and as the share of the only source. It must
    /// be right for the item and its number: ten Major_XP_Hero at 6000 each make 60000.
    /// </summary>
    static MsgHeroGetExpReq Meal(string item, int count, int exp, int level)
    {
        var meal = new MsgHeroGetExpReq { hero = "Hero_Brann", exp = exp, levelUp = level };
        meal.sources.Add(new() { type = HeroGetExpSourceType.ExpSourceItem, itemId = item, itemCount = count, exp = exp });
        return meal;
    }
}
