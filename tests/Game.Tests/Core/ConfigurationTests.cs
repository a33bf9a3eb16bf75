/*
 * Checks how configuration values are layered, saved and parsed. Built-in decisions, the saved
 * copy and the design table's values all go into the one Configurations object, where the layer
 * loaded last wins. SaveSavedConfig writes the merged result to the settings, and InitConfig reads
 * it back on top of the built-in values.
 */
namespace Quarnel.Tests;

public sealed class ConfigurationTests : WorldTest
{
    readonly DesignBundle m_design;

    public ConfigurationTests()
    {
        m_design = new();
        // Speed has no dev value, so loading the dev layer must leave its 1.5 alone, while Food
        // goes from 5 to 7.
        m_design.Add("GameConfig", "Tab,Key,Value,Dev Value", "a,Food,5,7", "b,Speed,1.5,");
    }

    static Configurations Config => GameCore.Configuration;

    [Fact]
    public void A_later_layer_replaces_an_earlier_one_and_is_kept_for_the_next_start()
    {
        BuiltinConfig.Decide("Food", "1");
        BuiltinConfig.Decide("Name", "a=b");
        GameCore.InitConfig();
        Assert.Equal(1, Config.GetInt("Food", 0));
        Assert.Equal("a=b", Config["Name"]);

        Config.LoadGameConfig();
        GameCore.SaveSavedConfig();
        Assert.Equal(5, Config.GetInt("Food", 0));

        // Clearing stands for a restart: InitConfig sets the built-in 1 again, and the saved 5
        // then replaces it.
        Config.Clear();
        GameCore.InitConfig();
        Assert.Equal(5, Config.GetInt("Food", 0));
        Config.LoadDevGameConfig();
        Assert.Equal(7, Config.GetInt("Food", 0));
        Assert.Equal(1.5f, Config.GetFloat("Speed", 0));
    }

    [Theory]
    [InlineData("no base64!")]
    [InlineData("AAAA")]
    [InlineData("AQAAAP///38AAAAA")]
    public void A_damaged_saved_copy_leaves_the_built_in_values(string stored)
    {
        Settings.Set("Config", stored);
        BuiltinConfig.Decide("Food", "1");
        GameCore.InitConfig();
        Assert.Equal(1, Config.GetInt("Food", 0));
        if (stored == "AAAA") Expect("Exception during decompressing string");
        Config.LoadGameConfig();
        GameCore.SaveSavedConfig();
        // After clearing, the 5 can only come from the saved copy, which proves that the damaged
        // one was overwritten.
        Config.Clear();
        GameCore.LoadSavedConfig();
        Assert.Equal(5, Config.GetInt("Food", 0));
    }

    /// <summary>
    /// The second A rejects the whole text, so even B, read before it, stays unset.
    /// </summary>
    [Fact]
    public void A_text_with_a_doubled_key_sets_nothing()
    {
        Assert.False(Config.Load("A=1\r\nB=2\nA=3", "test"));
        Assert.Equal("", Config["B"]);
    }

    [Fact]
    public void Unreadable_values_are_the_defaults()
    {
        // The integer is one above the largest int, so the default 3 comes back. Six colour digits
        // give alpha 1, eight carry their own, and the hash may be missing.
        Config.Load("Int=2147483648\nBool=1\nFloat= 1e2 \nBad=#GG\nShort=#FF8000\nLong=FF800080", "test");
        Assert.Equal(3, Config.GetInt("Int", 3));
        Assert.True(Config.GetBool("Bool", true));
        Assert.Equal(100, Config.GetFloat("Float", 0));
        Assert.Equal(new(1, 128 / 255f, 0, 1), Config.GetColor("Short"));
        Assert.Equal(new(1, 128 / 255f, 0, 128 / 255f), Config.GetColor("Long"));
        Assert.Equal(new(0, 0, 0, 1), Config.GetColor("Bad"));
        Expect("Failed to parse color \"#GG\" for key=\"Bad\"");
    }
}
