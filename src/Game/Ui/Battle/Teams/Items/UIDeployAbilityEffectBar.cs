/*
 * Shows one icon per name in the nodes the layout provides: with three nodes and five names the
 * last two names are left out, and with one name two nodes are hidden.
 */
namespace Quarnel;

/// <summary>The icons of what acts on a unit where it stands.</summary>
public sealed class UIDeployAbilityEffectBar : Component
{
    public Node[] m_effects = [];
    public Grid? m_grid;

    public void SetInfo(List<string>? icons)
    {
        for (var i = 0; i < m_effects.Length; i++)
        {
            // False for a null list, which therefore hides every node.
            var isUsed = i < icons?.Count;
            if (isUsed) UIUtility.SetImage(m_effects[i], icons![i]);
            m_effects[i].Active = isUsed;
        }
        m_grid?.Reposition();
    }

    protected override void OnCreated()
    {
        if (m_effects.Length == 0) m_effects = Node.Children.ToArray();
        m_grid ??= Node.Get<Grid>();
        SetInfo(null);
    }
}
