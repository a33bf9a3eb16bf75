/*
 * Holds a war node's element and scene name for lookup.
 */
namespace Quarnel;

public sealed partial class ResAllianceWarNode
{
    public Element element;
    public string sceneName = "";
}
