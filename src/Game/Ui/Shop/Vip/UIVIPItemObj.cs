namespace Quarnel;

/// <summary>One numbered privilege.</summary>
public sealed class UIVIPItemObj : Component
{
    public Label vipSpecial = null!, lblIndex = null!;

    /// <summary>Replaces what the grid holds.</summary>
    public static void List(Grid? grid, Template? template, List<string> privileges)
    {
        if (grid == null || template is null) return;
        QUtility.ClearChildren(grid.Node);
        foreach (var (index, text) in privileges.Index())
        {
            var line = template.Make<UIVIPItemObj>(grid.Node);
            line.Node.Name = "VIPItem_" + index;
            line.vipSpecial.Text = text;
            line.lblIndex.Text = $"{index + 1}";
        }
        grid.Reposition();
    }
}
