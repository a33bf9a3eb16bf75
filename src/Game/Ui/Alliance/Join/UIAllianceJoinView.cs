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
        RowList.Fill<UIAllianceListItem, UIAllianceItemBaseInfo>(allianceRoot, itemPrefab, listItems, static (row, alliance) => row.SetContent(alliance));
        emptyMark.Show(listItems.Count == 0);
        Call(nameof(FilterAndSortItems));
    }

    protected override void OnFirstFrame() => allianceInputTip.Write(UIUtility.GetLocal("ALLIANCE/JOIN_ALLIANCE_TIP"));

    void FilterAndSortItems() => RowList.Arrange(allianceRoot, scrollView);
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
        if (word.Length == 1) GameUI.Message(UIUtility.Format(UIUtility.GetLocal("ERROR/NAME_MIN_LENGTH"), LEAST_LETTERS), GameUI.MessageType.Warning);
        else Node.GetUp<GameScreenAllianceJoin>()?.HandleAllianceSearch(word);
    }
}
