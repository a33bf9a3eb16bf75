/*
 * Checks the lenient parsers for enum names and reward texts, and that the conversions between
 * elements, things and resources agree.
 */
namespace Quarnel.Tests;

public sealed class GlobalConfigTests : WorldTest
{
    /// <summary>
    /// Case does not matter. "r" also occurs in EARTH, but FIRE has the smaller value; a text found
    /// in no name gives NULL.
    /// </summary>
    [Theory]
    [InlineData("IR", Element.FIRE)]
    [InlineData("r", Element.FIRE)]
    [InlineData("Earth", Element.EARTH)]
    [InlineData("xyz", Element.NULL)]
    public void A_part_of_a_name_finds_the_smallest_value(string text, Element element) => Assert.Equal(element, GlobalConfig.ParseContainEnum<Element>(text));

    /// <summary>
    /// Semicolons part the rewards and empty pieces are dropped. The count comes last, with an
    /// optional key before it; "Gem" alone still yields an entry, GameNone with count 0.
    /// </summary>
    [Fact]
    public void Rewards_are_read_from_a_text()
    {
        var things = GlobalConfig.ParseGameThing("Gold:100;;HeroExp:Fox:5;Gem");
        Assert.Equal([GameThing.GameGoldCurrency, GameThing.GameHeroExp, GameThing.GameNone], things.Select(thing => thing.thing));
        Assert.Equal([100, 5, 0], things.Select(thing => thing.count));
        Assert.Equal("Fox", things[1].key);
    }

    /// <summary>
    /// Going from element to resource directly or by way of its thing must give the same result,
    /// and the way back must return the element.
    /// </summary>
    [Fact]
    public void Elements_things_and_resources_belong_together()
    {
        foreach (var element in Enum.GetValues<Element>().Where(element => element != Element.NULL))
        {
            var resource = GlobalConfig.TransResourceType(element);
            Assert.Equal(resource, GlobalConfig.TransResourceType(GlobalConfig.TransGameThing(element)));
            Assert.Equal(element, GlobalConfig.TransElementTypeFromResource(resource));
        }
        Assert.Equal(ResourceType.ResNone, GlobalConfig.TransResourceType(GameThing.GameGemCurrency));
    }
}
