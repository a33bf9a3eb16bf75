/*
 * Holds a war place's tier, element and scene name as plain fields.
 */
namespace Quarnel;

public sealed partial class ResAllianceWarNode
{
    public int tier;
    public Element element;
    public string sceneName = "";
}
