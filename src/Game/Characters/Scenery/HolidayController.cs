namespace Quarnel;

/// <summary>Decoration for one holiday: it is put up when its scene is made on that holiday, and otherwise thrown away.</summary>
public sealed class HolidayController : Component
{
    sealed class Shared { public string? s_holiday; }
    static Shared S => World.State<Shared>();

    public string holiday = "";
    public List<Material>? skyMaterials;
    /// <summary>Its own node when there are none.</summary>
    public List<Node> targets = [];
    public List<Node> hideElements = [];

    public static string? Current => S.s_holiday;

    public static void Init(string holiday) => S.s_holiday = holiday;

    protected override void OnCreated()
    {
        if (targets.Count == 0) targets = [Node];
        if (holiday != "" && holiday == Current) PutUp();
        else targets.ForEach(Node.Destroy);
        Node.Destroy(this);
    }

    void PutUp()
    {
        foreach (var target in targets) target.Show(true);
        if (skyMaterials is not null) Node.Get<CitySkySetting>()?.SetSky(skyMaterials);
        foreach (var element in hideElements) element.Show(false);
    }
}
