namespace Quarnel;

/// <summary>One numbered privilege.</summary>
public sealed class UIVIPItemObj : Component
{
    public Label vipSpecial = null!, lblIndex = null!;

    /// <summary>Replaces what the grid holds.</summary>
    public static void List(Grid? grid, Template? template, List<string> privileges) =>
        RowList.Fill(grid, template, privileges.Index(), static (UIVIPItemObj line, (int Index, string Text) privilege) =>
        {
            line.Node.Name = "VIPItem_" + privilege.Index;
            line.vipSpecial.Text = privilege.Text;
            line.lblIndex.Text = $"{privilege.Index + 1}";
        });
}
