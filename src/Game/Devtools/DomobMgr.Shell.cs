/*
 * Reaches its instance through World.State and answers GetIDFA with a constant.
 */
namespace Quarnel;

public sealed partial class DomobMgr
{
    public static DomobMgr Instance => World.State<DomobMgr>();

    public string GetIDFA() => "";
}
