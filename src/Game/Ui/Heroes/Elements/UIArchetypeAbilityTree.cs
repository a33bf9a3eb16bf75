/*
 * Shows the talents of one element as rows in a grid, each row given its own talent and the one
 * before it. Later ResetSeletObjectActive hands the chosen talent's id to every row below this
 * node.
 */
namespace Quarnel;

/// <summary>The talents of one element.</summary>
public sealed class UIArchetypeAbilityTree : Component
{
    public Label? title;
    public Grid? grid;
    public Picture? elementIcon;
    public Template? abilityTemplate;

    public void SetInfo(List<PlayerElementInfo>? heroElement, string? icon, string? elementName)
    {
        title.Write(UIUtility.GetLocal(elementName ?? ""));
        UIUtility.SetImage(elementIcon, icon, "missing_texture");
        // Talents whose element is Element.NULL get no row. A null heroElement reaches Fill as
        // null and not as an empty list.
        RowList.Fill(grid, abilityTemplate, heroElement?.Where(static node => node.element != Element.NULL),
            static (UIArchetypeAbilityInfo widget, PlayerElementInfo node) =>
            {
                widget.Node.Name = node.id;
                widget.SetInfo(node, PlayerHeroElementMgr.GetPrevious(node));
            });
    }

    public void ResetSeletObjectActive(PlayerElementInfo info)
    {
        foreach (var widget in Node.GetAllDown<UIArchetypeAbilityInfo>()) widget.SetSelected(info.id);
    }
}
