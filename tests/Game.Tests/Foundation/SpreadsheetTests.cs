/*
 * Checks how Spreadsheet reads design sheets, lays override and append files over them and answers
 * for cells that are missing or malformed. Each test puts its sheets into a DesignBundle, then
 * builds a Spreadsheet, which reads them by name. OverrideSuffix is static and must be set before
 * that. Warnings are gathered in m_warnings, so tests can check the exact words and that nothing
 * else was reported.
 */
namespace Quarnel.Tests;

public sealed class SpreadsheetTests : WorldTest
{
    readonly DesignBundle m_design;
    readonly List<string> m_warnings = [];

    public SpreadsheetTests()
    {
        m_design = new();
        Log.OnMessage += (text, _, kind) => { if (kind == LogKind.Warning) m_warnings.Add(text); };
    }

    /// <summary>
    /// The columns are Id, A, B and C, and the Id finds the row to change. In the first case row 7
    /// holds a,b,c: the empty cell keeps a, &lt;empty&gt; clears b, and 5 replaces c. A row that is
    /// too short, like "7,short", changes nothing.
    /// </summary>
    [Theory]
    [InlineData("7,,<empty>,5", "1,a,b,c;7,a,,5;9,x,y,z")]                  // empty keeps, <empty> clears, text replaces
    [InlineData("<remove>1,,,", "7,a,b,c;9,x,y,z")]
    [InlineData("8,n,e,w", "1,a,b,c;7,a,b,c;9,x,y,z;8,n,e,w")]
    [InlineData("7,short", "1,a,b,c;7,a,b,c;9,x,y,z")]
    [InlineData("<remove>1,,,|<remove>9,,,|7,q,,", "7,q,b,c")]              // later rows keep their keys when earlier ones go
    public void An_override_changes_removes_and_adds_rows(string changes, string expected)
    {
        m_design.Add("Units", "Tab,Id,A,B,C", "t,1,a,b,c", "t,7,a,b,c", "t,9,x,y,z");
        m_design.Add("Units_qa", ["Tab,Id,A,B,C", .. changes.Split('|').Select(row => "t," + row)]);
        Spreadsheet.OverrideSuffix = "_qa";
        Assert.Equal(expected, Rows(new("Units"), "t"));
    }

    [Fact]
    public void Tabs_and_rows_keep_the_order_of_main_override_and_append_file()
    {
        // The override knows no row 4 in tab a, so it is added after 2. The append file does not
        // look for keys: its row 1 joins tab b as a second one, giving 1;3;1.
        m_design.Add("Units", "Tab,Id", "b,1", "a,2", "b,3");
        m_design.Add("Units_qa", "Tab,Id", "new,1", "a,4");
        m_design.Add("Units_qa_ADD", "Tab,Id", "last,1", "b,1");
        Spreadsheet.OverrideSuffix = "_qa";
        var sheet = new Spreadsheet("Units");
        Assert.Equal(["b", "a", "new", "last"], sheet.Categories);
        Assert.Equal("1;3;1", Rows(sheet, "b"));
        Assert.Equal("2;4", Rows(sheet, "a"));
    }

    [Fact]
    public void A_row_that_is_too_short_is_filled_up_and_reported()
    {
        m_design.AddText("Units", "Tab,Id,Level", "t,1,5", "t,2");
        var sheet = new Spreadsheet("Units");
        Assert.Equal(5, sheet.GetInt("t", "Level", 0, 1));
        Assert.Equal(1, sheet.GetInt("t", "Level", 1, 1));
        // Only the short row is filled, and its missing level reads as the caller's default of 1.
        // The list shows that this was reported just once.
        Assert.Equal(["Spreadsheet: Units Is missing some data"], m_warnings);
    }

    [Fact]
    public void A_missing_column_tab_or_row_gives_the_default_and_names_the_place()
    {
        m_design.Add("Units", "Tab,Id", "t,1");
        var sheet = new Spreadsheet("Units");
        // Each call asks with a default of its own, so the answer shows that the caller's value
        // came back and not some fixed one.
        Assert.Equal(3, sheet.GetInt("t", "Level", 0, 3));
        Assert.Equal(4, sheet.GetInt("x", "Id", 0, 4));
        Assert.Equal("none", sheet.GetString("t", "Id", 1, "none"));
        Assert.Equal(
            ["Spreadsheet: Units Does not contain heading (Level)", "Spreadsheet: Units Does not have category (x)", "Spreadsheet: Units(t + Id) does not contain row 1"],
            m_warnings);
    }

    [Fact]
    public void A_sheet_with_a_doubled_column_or_of_damaged_bytes_is_left_out_whole()
    {
        m_design.Add("Twice", "Tab,Id,Id", "t,1,2");
        // No tab at all remains, not only the doubled column, so no reader can take a value from
        // the wrong place.
        Assert.Empty(new Spreadsheet("Twice").Categories);
        Expect("has the heading (Id) twice");

        // The closing b in the name makes this the binary form of the sheet "Broken".
        m_design.AddFile("Brokenb", new([10, 200, 1]));
        Assert.Empty(new Spreadsheet("Broken").Categories);
        Assert.Equal(["Unable to parse spreadsheet file Brokenb"], m_warnings);

        Assert.Empty(new Spreadsheet("Missing").Categories);
        Expect("SpreadSheet: Could not open file \"Missing\"");
    }

    /// <summary>
    /// 2147483648 is one more than an int holds and 1.5 is no whole number, so both give the
    /// default -1 as an int but are read as floats. For truths the default is true: an empty cell
    /// gives it, while other words than "True" give false.
    /// </summary>
    [Theory]
    [InlineData("12 ", 12, 12f, false)]
    [InlineData("2147483648", -1, 2147483648f, false)]
    [InlineData("1.5", -1, 1.5f, false)]
    [InlineData("True", -1, -1f, true)]
    [InlineData("", -1, -1f, true)]
    public void Cells_are_read_as_numbers_and_truths(string cell, int whole, float number, bool truth)
    {
        m_design.Add("Units", "Tab,Cell", "t," + cell);
        var sheet = new Spreadsheet("Units");
        Assert.Equal(whole, sheet.GetInt("t", "Cell", 0, -1));
        Assert.Equal(number, sheet.GetFloat("t", "Cell", 0, -1));
        Assert.Equal(truth, sheet.GetBool("t", "Cell", 0, true));
    }

    /// <summary>
    /// Without a match the exact reading gives NULL, and only an empty cell gives the default VOID.
    /// "wat" is found within WATER whatever its case. "3" is taken as a number by the exact
    /// reading, while the other looks for it in the names and finds none.
    /// </summary>
    [Theory]
    [InlineData("WATER", Element.WATER, Element.WATER)]
    [InlineData("wat", Element.NULL, Element.WATER)]
    [InlineData("3", Element.AIR, Element.NULL)]
    [InlineData("", Element.VOID, Element.VOID)]
    public void Enumerations_are_read_by_their_name_or_by_a_part_of_it(string cell, Element exact, Element contained)
    {
        m_design.Add("Units", "Tab,Cell", "t," + cell);
        var sheet = new Spreadsheet("Units");
        Assert.Equal(exact, sheet.GetEnum("t", "Cell", 0, Element.VOID));
        Assert.Equal(contained, sheet.GetContainEnum("t", "Cell", 0, Element.VOID));
    }

    /// <summary>
    /// Writes a tab as one string, rows parted by semicolons and cells by commas. Columns the sheet
    /// lacks are left out first, since asking for them would add warnings.
    /// </summary>
    static string Rows(Spreadsheet sheet, string tab)
    {
        string[] headings = [.. new[] { "Id", "A", "B", "C" }.Where(sheet.ContainsHeading)];
        return string.Join(';', Enumerable.Range(0, sheet.GetNumRows(tab)).Select(row => string.Join(',', headings.Select(heading => sheet.GetString(tab, heading, row, "")))));
    }
}
