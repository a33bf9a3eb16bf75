/*
 * Keeps a cache of IdNameMapping records in World.State; it is null until a caller assigns it.
 */
namespace Quarnel;

public static partial class UIChatSession
{
    sealed class Shared { public Dictionary<string, IdNameMapping>? m_seeionIdNameCache; }

    public static Dictionary<string, IdNameMapping>? m_seeionIdNameCache { get => World.State<Shared>().m_seeionIdNameCache; set => World.State<Shared>().m_seeionIdNameCache = value; }
}
