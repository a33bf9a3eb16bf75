/*
 * Brings drivers and moving visuals together by id. A visual registers itself when it is created;
 * a driver then names that id in SetImplement, and from there on its events reach the visual
 * directly. SendMessageTo instead sends a named message to the visual's node. The visual must be
 * registered first, or Find logs an error and the call does nothing.
 */
namespace Quarnel;

/// <summary>Drives a visual of the city: a merchant his ship.</summary>
public interface ICityEventVisualInstance
{
    /// <summary>Carries what to do when the beginning is over.</summary>
    event Action<Action?>? onEventVisualBegin;
    /// <summary>
    /// Carries what to do when the end is over; a visual with nothing to move may drop it.
    /// </summary>
    event Action<Action?>? onEventVisualEnd;
    event Action<string>? onEventVisualNotify;
}

/// <summary>Knows the moving visuals of the city by their ids.</summary>
public sealed class CityEventVisualMgr
{
    sealed class Shared { public CityEventVisualMgr? s_instance; }

    readonly Dictionary<string, CityEventVisualInstance> s_visuals = [];

    public static CityEventVisualMgr Instance => World.State<Shared>().s_instance ??= new();

    /// <summary>
    /// A later visual with the same id takes the earlier one's place.
    /// </summary>
    public void Regisiter(string id, CityEventVisualInstance ins) => s_visuals[id] = ins;

    public void SetImplement(string id, ICityEventVisualInstance? implements)
    {
        if (!Live.Exists(implements)) return;
        if (Find(id) is { } visual) visual.SetImplement(implements);
    }

    public void SendMessageTo(string id, string message, object? param) => Find(id)?.Node.Send(message, param);

    /// <summary>
    /// Asks as Find does but logs nothing, for callers that expect the visual may be gone.
    /// </summary>
    public bool Knows(string id) => s_visuals.GetValueOrDefault(id).OrNone() is not null;

    public void Clear() => s_visuals.Clear();

    CityEventVisualInstance? Find(string id)
    {
        if (s_visuals.GetValueOrDefault(id).OrNone() is { } visual) return visual;
        Log.Error($"City event not found instance ={id}");
        return null;
    }
}

/// <summary>A moving visual that the scene holds ready for a driver.</summary>
public class CityEventVisualInstance : Component
{
    /// <summary>
    /// Read once, in OnCreated, so it must be set before then; a later change does not move the
    /// entry.
    /// </summary>
    public string instance_id = "";

    ICityEventVisualInstance? m_ctrl;

    public virtual void SetImplement(ICityEventVisualInstance implements)
    {
        // A second subscription by the same driver would make each of its events act twice.
        if (ReferenceEquals(m_ctrl, implements)) return;
        m_ctrl = implements;
        implements.onEventVisualBegin += VisualBegin;
        implements.onEventVisualEnd += VisualEnd;
        implements.onEventVisualNotify += VisualNotify;
    }

    public virtual void OnAwake() { }
    public virtual void VisualNotify(string tag) { }
    public virtual void VisualEnd(Action? callback) { }
    public virtual void VisualBegin(Action? callback) { }

    protected override void OnCreated()
    {
        CityEventVisualMgr.Instance.Regisiter(instance_id, this);
        OnAwake();
    }
}
