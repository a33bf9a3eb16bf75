namespace Quarnel;

public static partial class QIap
{
    public abstract class ServiceProvider;

    public static void Register(ServiceProvider service) { }

    public static void Init() => Unbuilt.Note("QIap.Init");

    public static void Reset() { }
}
