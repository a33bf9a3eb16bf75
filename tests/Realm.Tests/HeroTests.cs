using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class HeroTests : RealmTest
{
    [Fact]
    public void Oil_makes_a_hero_grow_up_to_what_its_star_allows()
    {
        var client = Player();
        Change(client, player => player.AddItem("Major_XP_Hero", 10));
        Feed("Minor_XP_Hero", 2, 800);
        Assert.Equal((800, 6), Brann());
        Feed("Major_XP_Hero", 10, 60000);
        Assert.Equal(20, Brann().Level);
        Assert.Equal(ErrorCode.NOT_ENOUGH_ITEM, client.AskInVain(MSG_HERO_EXP_REQ, Meal("Minor_XP_Hero", 1, 400)));

        void Feed(string item, int count, int exp) => client.Confirm(MSG_HERO_EXP_REQ, Meal(item, count, exp));
        (int Exp, int Level) Brann() => client.Load().unitLists[0].units.Where(unit => unit.id == "Hero_Brann").Select(unit => (unit.exp, unit.level)).Single();
    }

    [Fact]
    public void A_better_star_costs_a_comrade_and_marks_and_brings_his_skill()
    {
        var client = Player();
        var request = new MsgHeroPowerUpReq { hero = "Hero_Brann", starUp = true };
        request.consumeHeroes.Add("Hero_Brann#1");
        Change(client, player =>
        {
            player.AddUnit("Hero_Brann");
            player.Earn(GameThing.GameFireCurrency, 149);
        });
        Assert.Equal(ErrorCode.PLAYER_ELEMENT_COIN_NOT_ENOUGH, client.AskInVain(MSG_HERO_POWER_UP_REQ, request));
        Change(client, player => player.Earn(GameThing.GameFireCurrency, 2));

        var replies = client.Send(MsgProto.Of(MSG_HERO_POWER_UP_REQ, request));
        Assert.Equal([MSG_GAME_DATA_UPDATE_NTY, MSG_PLAYER_PUSH_EVENT_NTY, MSG_PRE_CALC_RSP], replies.Select(reply => reply.header.id));
        var data = client.Load();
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

    static MsgHeroGetExpReq Meal(string item, int count, int exp)
    {
        var meal = new MsgHeroGetExpReq { hero = "Hero_Brann", exp = exp };
        meal.sources.Add(new() { type = HeroGetExpSourceType.ExpSourceItem, itemId = item, itemCount = count, exp = exp });
        return meal;
    }
}
