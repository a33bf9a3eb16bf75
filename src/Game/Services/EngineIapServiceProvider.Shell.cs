namespace Quarnel;

public sealed partial class EngineIapServiceProvider : QIap.ServiceProvider;
