/*
 * Holds one spreadsheet row each for a survey and for a rating request. Both types are filled by
 * LoadFrom, and their text fields carry localisation keys that the code showing the prompt must
 * translate. An absent cell becomes an empty string, so no field is null after loading.
 */
namespace Quarnel;

/// <summary>A survey outside the game, and the keys of what the player is told about it.</summary>
public sealed class SurveyInfo
{
    public string SurveyId = "", URL = "", DescriptionTextTag = "", AcceptedTextTag = "", DeclinedTextTag = "", ErrorTextTag = "", ButtonYesTag = "",
        ButtonNoTag = "", TitleTextTag = "";

    /// <summary>
    /// The column names contain spaces and must match the sheet's headings; a renamed heading
    /// yields the empty default here instead of an error.
    /// </summary>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");

        SurveyId = Text("Survey Id");
        URL = Text("URL");
        DescriptionTextTag = Text("Description Text");
        AcceptedTextTag = Text("Accepted Text");
        DeclinedTextTag = Text("Declined Text");
        ErrorTextTag = Text("Error Text");
        ButtonYesTag = Text("Button Yes");
        ButtonNoTag = Text("Button No");
        TitleTextTag = Text("Title Text");
    }
}

/// <summary>A request to rate the game.</summary>
public sealed class RateGameInfo
{
    public string RateGameId = "", URL = "", DescriptionTextTag = "", ButtonYesTag = "", ButtonNoTag = "", TitleTextTag = "";

    /// <summary>
    /// Reads no accepted, declined or error text, since a rating prompt closes without a follow-up
    /// message.
    /// </summary>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");

        RateGameId = Text("Rate Game Id");
        URL = Text("URL");
        DescriptionTextTag = Text("Description Text");
        ButtonYesTag = Text("Button Yes");
        ButtonNoTag = Text("Button No");
        TitleTextTag = Text("Title Text");
    }
}
