/*
 * Checks the JSON reader and writer in both forms: untyped, with dictionaries, lists, long and
 * double, and typed, by the fields of a class. Expected texts are compared character by character,
 * so the order of keys and the lack of blanks are part of the contract.
 */
namespace Quarnel.Tests;

public sealed class JsonTests
{
    sealed class Battle { public long battleId; public int aliveHero; public string? note; public Phase phase; internal int hidden = 1; }

    [Fact]
    public void Text_becomes_maps_lists_and_64_bit_numbers()
    {
        // The id is 2^53 + 1, which a double cannot hold; reading it by way of double would change
        // its last digit.
        var read = (Dictionary<string, object?>)Json.Read("""{"id":9007199254740993,"share":0.5,"list":[1,"a",null,true],"in":{"a":"ü"},"id2":-1}""")!;
        Assert.Equal(9007199254740993L, read["id"]);
        Assert.Equal(0.5, read["share"]);
        Assert.Equal([1L, "a", null, true], (List<object?>)read["list"]!);
        Assert.Equal("""{"id":9007199254740993,"share":0.5,"list":[1,"a",null,true],"in":{"a":"ü"},"id2":-1}""", Json.Write(read));
    }

    [Fact]
    public void A_record_is_written_by_field_in_declared_order_without_blanks()
    {
        var text = Json.Write(new Battle { battleId = long.MaxValue, aliveHero = 2, phase = Phase.Notices });
        Assert.Equal("""{"battleId":9223372036854775807,"aliveHero":2,"note":null,"phase":1}""", text);
        // Reading is lenient: a number in quotes is converted, an enum name matches in any case,
        // and unknown keys are skipped.
        var read = Json.Read<Battle>("""{"aliveHero":"7","phase":"tweens","unknown":[1]}""");
        Assert.Equal((7, Phase.Tweens, null), (read.aliveHero, read.phase, read.note));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":1")]
    [InlineData("<html>")]
    public void What_is_no_JSON_throws(string text) => Assert.Throws<FormatException>(() => Json.Read(text));
}
