/*
 * Films one battle model on a stage of its own. CreateHero turns filming on and starts the load,
 * whose end calls Place to set the model under the hud node and aim the camera at it.
 * UnloadCharacter drops the model but keeps filming while a load still runs, because that load has
 * yet to deliver.
 */
namespace Quarnel;

/// <summary>Shows one fighter as he stands in battle, to be walked round.</summary>
public sealed class HeroAloneViewer : PreviewStage
{
    const string TEMPLATE = "HeroAloneViewer";

    public Node? hud;

    readonly LoneModel m_hero;

    public HeroAloneViewer() => m_hero = new(this, Place);

    public static HeroAloneViewer? Instance => SoleViewer<HeroAloneViewer>.Get(TEMPLATE, default);

    public Node? Model => m_hero.Character;

    public void CreateHero(string name)
    {
        if (!m_hero.Takes(name)) return;
        SetFilming(true);
        m_hero.Load(name);
    }

    public void UnloadCharacter()
    {
        m_hero.Unload();
        SetFilming(m_hero.IsLoading);
    }

    void Place(Node model)
    {
        model.SetParent(hud ?? Node, keepWorld: false);
        model.Position = default;
        // A HUD node at height 4 gives 0.25 * 4 + 1 = 2, so the camera offset is -2; without one
        // it is 0.
        var drop = QUtility.FindChild(model, "HUD") is { } overhead ? 0.25f * overhead.Position.Y + 1 : 0;
        m_camera?.SetTarget(model);
        m_camera?.SetOffset(new(0, -drop, 0));
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        var viewer = Furnish<HeroAloneViewer>(set, "LoneStage", new(0, 2, 10), 28);
        viewer.textureWidth = 768;
        viewer.textureHeight = 768;
        viewer.m_camera!.m_inclineAngle = 12;
        viewer.m_camera.m_startingRotation = 24;
    }
}
