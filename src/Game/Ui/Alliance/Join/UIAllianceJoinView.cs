/*
 * Fills a list of alliances and, in the derived view, adds a field to search in. The search view
 * sends its word to GameScreenAllianceJoin by button or submit; that screen puts the results, like
 * the join list, back through CreatItems.
 */
namespace Quarnel;

/// <summary>A list of alliances.</summary>
public class UIAllianceJoinView : Component
{
    public Grid? allianceRoot;
    public ScrollView? scrollView;
    public Template? itemPrefab;
    public Label? allianceInputTip;
    public Node? emptyMark;

    public void CreatItems(IReadOnlyCollection<UIAllianceItemBaseInfo> listItems)
    {
        RowList.Fill(allianceRoot, itemPrefab, listItems,
            static (UIAllianceListItem row, UIAllianceItemBaseInfo alliance) => row.SetContent(alliance), scrollView);
        // Filled or empty is decided by the list handed in, so a search without results shows the
        // mark.
        emptyMark.Show(listItems.Count == 0);
    }

    protected override void OnFirstFrame() => allianceInputTip.Write(UIUtility.GetLocal("ALLIANCE/JOIN_ALLIANCE_TIP"));
}

/// <summary>The same with a field to search in.</summary>
public sealed class UIAllianceSearchView : UIAllianceJoinView
{
    const int LEAST_LETTERS = 2;

    public TextInput? inputValue;
    public Button? btnSearch;

    protected override void OnCreated()
    {
        btnSearch?.OnClick.Add(HandleBtnSearchClick);
        inputValue?.OnSubmit.Add(HandleBtnSearchClick);
        inputValue?.Validate = CharacterValidator.OnInputValidateCommon;
    }

    void HandleBtnSearchClick()
    {
        if (inputValue is null) return;
        var word = Markup.Strip(inputValue.Value);
        // An empty word passes and is sent on, "a" is refused, and "ab" passes. The length is
        // taken after markup has been stripped.
        if (word.Length == 1) GameUI.Message(UIUtility.Format(UIUtility.GetLocal("ERROR/NAME_MIN_LENGTH"), LEAST_LETTERS), GameUI.MessageType.Warning);
        else Node.GetUp<GameScreenAllianceJoin>()?.HandleAllianceSearch(word);
    }
}
