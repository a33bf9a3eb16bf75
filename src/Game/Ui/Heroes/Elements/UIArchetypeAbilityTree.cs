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
        QUtility.ClearChildren(grid?.Node);
        if (grid is null || abilityTemplate is null || heroElement is null) return;
        foreach (var node in heroElement.Where(node => node.element != Element.NULL))
        {
            var widget = abilityTemplate.Make<UIArchetypeAbilityInfo>(grid.Node);
            widget.Node.Name = node.id;
            widget.SetInfo(node, PlayerHeroElementMgr.GetPrevious(node));
        }
        grid.Reposition();
    }

    public void ResetSeletObjectActive(PlayerElementInfo info)
    {
        foreach (var widget in Node.GetAllDown<UIArchetypeAbilityInfo>()) widget.SetSelected(info.id);
    }
}
