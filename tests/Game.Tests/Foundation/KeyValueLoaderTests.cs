/*
 * Feeds a KeyValueLoader one sheet with a doubled, a wordy and an empty value and checks both the
 * result and the report for each.
 */
namespace Quarnel.Tests;

public sealed class KeyValueLoaderTests : WorldTest
{
    [Fact]
    public void A_doubled_key_keeps_its_first_value_and_bad_ones_are_reported()
    {
        new DesignBundle().Add("CombatInfo", "Tab,Key,Value", "a,Speed,2", "b,Speed,3", "b,Name,fast", "b,Nothing,");
        var values = new KeyValueLoader();
        values.LoadData("CombatInfo");
        Expect("KeyValueLoader (CombatInfo) Contains duplicate key: Speed ==> 3");

        Assert.Equal(2, values.GetInt("Speed", 7));
        // A value that is there but is no number gives 0, while an empty or missing one gives the
        // caller's default.
        Assert.Equal(0, values.GetInt("Name", 7));
        Expect("Name : fast is not an int");
        Assert.Equal(7, values.GetInt("Nothing", 7));
        Expect("Nothing : value is empty");
        Assert.Equal(7, values.GetInt("Missing", 7));
        Expect("Missing is not found");
    }
}
