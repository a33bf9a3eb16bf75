/*
 * Builds a scene from parts that models and effects carry, set out in a row, with buttons to drive
 * it. TestTrinkets puts it together: AddWearer loads the same hero for three uses, AddTable makes
 * the table with its arrow and sign, EndingEffect builds a template for FXMgr to play, and AddSky
 * hangs a cloth that Dress changes. The buttons work on two things made here, the effect last
 * played and the sky.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

static partial class TestScenes
{
    const string HOLIDAY = "Trinkets";

    /// <summary>
    /// What a model can wear. Of three marks a viewer, a statue and a preview each show one. On the turning table the arrow keeps its direction
    /// and the sign faces the camera. The effect has a part that must be told to end, and sparks that outlast it. Behind all hangs a sky for a holiday.
    /// </summary>
    [Sample(Figures = true)]
    internal static void TestTrinkets(Node root)
    {
        Clear(root);
        AddCamera(new(0, 3, 11), new(0, 1.4f, 0));
        AddGround();
        // The index sets them 1.8 apart, at x -4, -2.2 and -0.4, which leaves 1.6 for the table
        // and 3.2 for the effect.
        foreach (var (i, use) in ((CharacterDef.LoadType[])[CharacterDef.LoadType.Viewer, CharacterDef.LoadType.Statue, CharacterDef.LoadType.Preview]).Index())
            AddWearer(use, -4 + i * 1.8f);
        AddTable(1.6f);
        var effect = EndingEffect();
        var place = At("Effect", 3.2f);
        IFXInstance? played = null;
        // Looked up at each click, since the played effect may be gone by then. Null then means
        // there is nothing to end, and that "Begin" may play a new one.
        FXAnimCtrl? Control() => Live.Exists(played) ? played.Node.Get<FXAnimCtrl>() : null;
        var sky = AddSky();
        Layouts.Make<TestButtons>(root).Offer(("Begin", () =>
            {
                if (Control() is null) played = FXMgr.PlayFX(effect, place, default, default);
            }),
            ("Let it end", () => Control()?.EndFX()), ("Break it off", () => Control()?.Stop()),
            ("Holiday", () => Dress(sky)), ("Every day", () => sky.Get<CitySkySetting>()!.SetSky(null)));
        played = FXMgr.PlayFX(effect, place, default, default);
    }

    static void AddWearer(CharacterDef.LoadType use, float x)
    {
        var place = At($"{use}", x);
        CharacterLoader.BeginLoad(HERO, use, (figure, _, _) =>
        {
            // A figure that did not load, or that has no CharacterDef, leaves its place empty.
            if (figure?.Get<CharacterDef>() is not { } model) return;
            figure.SetParent(place, keepWorld: false);
            AddMark(figure, "#B5413F", 2.4f).visibleOnView = true;
            AddMark(figure, "#3F6FB5", 2.6f).visibleOnStatue = true;
            AddMark(figure, "#D9A441", 2.8f).visibleOnPreview = true;
            // The marks and their flags are in place before Setup gets the figure.
            CharacterDef.Setup(figure, model);
        });
    }

    static StaticFx AddMark(Node figure, string colour, float height)
    {
        var mark = Block(figure, colour, new(0, height, 0), new(0.08f, 0.12f, 0.08f)).Add<StaticFx>();
        // Cleared for each mark, so that AddWearer can give it back to the first one alone and set
        // another flag on the other two.
        mark.visibleOnView = false;
        return mark;
    }

    static void AddTable(float x)
    {
        var table = At("Table", x).Add<Turntable>().Node;
        Block(table, "#3F6FB5", default, new(0.35f, 0.3f, 0.35f));
        // This block is a child of the table and would turn with it but for the lock.
        Block(table, "#D9A441", new(0, 0.2f, 0), new(0.06f, 0.3f, 0.35f)).Add<LockRotation>();
        var sign = new Node("Sign", table) { LocalPosition = new(0, 1.6f, 0) };
        // The half turn sits on a child, so the billboard can turn the sign without undoing it.
        var picture = new Node("Picture", sign) { LocalAngles = new(0, 180, 0) };
        var face = picture.Add<MeshRenderer>();
        face.Mesh = Squares.Upright();
        face.Shared = [MarkTemplates.Paint(MarkPictures.HEAD, Colours.White, 1)];
        face.CastsShadow = false;
        sign.Add<FXBillboard>();
    }

    /// <summary>It lasts until its wheel has come to its end and the last spark is out.</summary>
    static Node EndingEffect()
    {
        var effect = Node.Template("Ending");
        effect.Add<FXAnimCtrl>();
        var wheel = Node.Template("Wheel", effect);
        BoardProps.Draw(wheel, BLOCK, BoardProps.Paint("Wheel", "#B5413F"));
        wheel.LocalScale = new(0.25f);
        wheel.Add<Animator>().Controller = new()
        {
            Layers =
            [
                new(new AnimatorState("Turn", "", new AnimatorWay("Over", "End")),
                    new AnimatorState("Over", "") { Hooks = [static () => new CallbackAnimBehavior { m_enterMessage = nameof(FXAnimWatcher.FXEndEvent) }] }),
            ],
        };
        wheel.Add<FXAnimWatcher>();
        var sparks = Node.Template("Sparks", effect);
        sparks.LocalPosition = Vector3.UnitY;
        // The sparks borrow the particles of a finished effect. If that can't be loaded or has
        // none, Effect is set to null.
        sparks.Add<ParticleSystem>().Effect = FXMgr.LoadFX("fx_buff_stun")?.template.OrNone()?.GetDown<ParticleSystem>(inactiveToo: true)?.Effect;
        sparks.Add<FXAnimPSCtrl>();
        return effect;
    }

    static Node AddSky()
    {
        var sky = new Node("Sky") { LocalPosition = new(0, 4, -14), LocalScale = new(44, 16, 1), LocalAngles = new(0, 180, 0) };
        var cloth = sky.Add<MeshRenderer>();
        cloth.Mesh = Squares.Upright();
        cloth.CastsShadow = false;
        var setting = sky.Add<CitySkySetting>();
        setting.cityRender = cloth;
        setting.defaultSkyMaterials = [MarkTemplates.Paint(null, new(0.45f, 0.7f, 0.95f, 1), 1)];
        setting.SetSky(null);
        return sky;
    }

    static void Dress(Node sky)
    {
        var before = HolidayController.Current;
        HolidayController.Init(HOLIDAY);
        // Off while the controller is added and filled, so that it has its name and materials when
        // the node comes on.
        sky.Active = false;
        var holiday = sky.Add<HolidayController>();
        holiday.holiday = HOLIDAY;
        holiday.skyMaterials = [MarkTemplates.Paint(null, new(0.35f, 0.2f, 0.5f, 1), 1)];
        sky.Active = true;
        // The holiday is current only while the controller comes up. What was current before is
        // put back, so the rest of the game does not stay in it.
        HolidayController.Init(before ?? "");
    }

    static Node Block(Node parent, string colour, Vector3 place, Vector3 size)
    {
        var block = new Node("Block", parent) { LocalPosition = place, LocalScale = size };
        BoardProps.Draw(block, BLOCK, BoardProps.Dye(colour));
        return block;
    }
}

/// <summary>Goes round and round.</summary>
public sealed class Turntable : Component
{
    const float SPEED = 60;

    /// <summary>
    /// The angle is taken from the clock and not summed up, so uneven frames can't make it drift:
    /// at 7 it is 420 % 360 = 60.
    /// </summary>
    protected override void OnFrame() => Node.LocalAngles = new(0, Clock.Now * SPEED % 360, 0);
}
