/*
 * Builds the two places of the opening. Hill sets up the city at night, a camera with its flight
 * path, and a timed cut scene that SequenceMgr can play by name. Gate sets up a meadow field with
 * a falling star and adds Moonlight, which puts night lighting on whichever camera is the main
 * one. Flight and the cut scene share LENGTH, so the camera arrives as the scene ends.
 */
namespace Quarnel;

/// <summary>The night before the first morning: over the hill, and at the gate.</summary>
static class OpeningScenes
{
    /// <summary>
    /// Names both the template and the sequence, so whoever plays the scene needs just this one
    /// name.
    /// </summary>
    const string HILL = "CutSceneMaster";
    const float LENGTH = 15;

    /// <summary>
    /// The point that the camera faces from each place of its flight.
    /// </summary>
    static Vector3 HILLTOP => new(0, 13, 0);

    [Template("Scenes/" + HILL)]
    static void Hill(Node scene)
    {
        scene.Add<SceneVisualMgr>().sceneVisualSettings =
            [CityScene.Look("Night", "Light1", new() { fogColor = new(0.1f, 0.12f, 0.24f, 1), fogStartDistance = 40, fogEndDistance = 360, ambientIntensity = 0.45f })];
        CityScene.Add(scene, "Ground").Add<CityModel>().model = "City";
        // Each building uses the model of its "Locked" column, at the place and yaw of its row.
        foreach (var row in PlaceRow.All("city_buildings"))
            CityScene.Add(scene, row.Text("Type"), row.Place(), row.Number("Yaw")).Add<CityModel>().model = row.Text("Locked");

        var camera = CityScene.Add(scene, "Camera").Add<Camera>();
        camera.FieldOfView = 34;
        var flash = camera.Node.Add<CameraEffect>();
        var path = Flight(scene, camera.Node);
        var sequence = CityScene.Add(scene, "Sequence").Add<CutScene>();
        sequence.Length = LENGTH;
        // The captions must stand in order of time, since a tap takes the first later one in the
        // list: from 0.6 it skips to 5.4, then to 10.2, and from the last to the end at 15.
        sequence.Events =
        [
            new TriggerCameraPathEvent { cameraPath = path },
            new CustomFog { camera = camera, fog = true, fogColor = new(0.08f, 0.1f, 0.22f, 1), fogDensity = 0.006f, fogMode = FogDensity.FogModes.ExponentialSquared },
            new CaptionEvent { Time = 0.6f, scene = sequence, key = "TUTORIAL/SCENE_NIGHT" },
            new CaptionEvent { Time = 5.4f, scene = sequence, key = "TUTORIAL/SCENE_KNOCK" },
            new TriggerCameraFlashEvent { Time = 9.6f, camera = flash },
            new USPlayBackgroundMusic { Time = 9.6f, musicName = "mus_deploy" },
            new CaptionEvent { Time = 10.2f, scene = sequence, key = "TUTORIAL/SCENE_GATE" },
        ];
        scene.Add<SequenceMgr>().sequences = [new() { name = HILL, sequencer = sequence }];
    }

    /// <summary>The meadow before the gate. What the night has brought down once can fall again.</summary>
    [Template("Scenes/Reg00_EpicBattle")]
    static void Gate(Node field)
    {
        FieldScenes.Field(field, "field_meadow");
        field.Add<Moonlight>();
        var star = CityScene.Add(field, "FallingStar", new(-8, 0, 0)).Add<AbilityBot>();
        star.m_abilityName = "Spell_Star";
        star.m_element = Element.AIR;
        star.Team = Team.TEAM_FRIEND;
    }

    static PathPlayer Flight(Node scene, Node camera)
    {
        // The straight pieces measure about 42.5, 46.4 and 28.7, together 117.6.
        Vector3[] way = [new(-70, 34, 96), new(-30, 26, 84), new(14, 22, 70), new(40, 24, 58)];
        var path = CityScene.Add(scene, "Flight");
        path.Add<CameraPath>().Points = [.. way.Select(static place => new PathPoint { Place = place, Turn = Turn.Towards(HILLTOP - place), FieldOfView = 34 })];
        var player = path.Add<PathPlayer>();
        player.Target = camera;
        // Distance over duration, about 117.6 / 15 = 7.8. A changed way or LENGTH adjusts the
        // speed by itself.
        player.Speed = way.Zip(way.Skip(1), Vector3.Distance).Sum() / LENGTH;
        return player;
    }

    /// <summary>Shows the field by moonlight, whatever camera looks at it.</summary>
    sealed class Moonlight : Component
    {
        readonly Lighting m_night = new()
        {
            KeyFrom = Lighting.Direction(-38, 44),
            Key = new Vector3(.42f, .54f, 1) * 1.3f,
            Rim = new Vector3(.5f, .66f, 1) * 2.2f,
            Zenith = new Vector3(.16f, .22f, .56f) * .7f,
            Horizon = new Vector3(.26f, .28f, .56f) * .5f,
            Ground = new Vector3(.14f, .14f, .28f) * .5f,
            SkyTop = new(.05f, .07f, .2f),
            SkyLow = new(.2f, .22f, .44f),
            FogNear = 24,
            FogFar = 100,
            Lamplight = 1,
        };

        Camera? m_camera;

        protected override void OnLateFrame()
        {
            // Does its work just when the main camera changes. While there is none, the last one
            // keeps the light.
            if (Camera.Main is not { } camera || camera == m_camera) return;
            // The former camera must lose the night light before m_camera is overwritten, or
            // nothing would take it away later.
            Clear();
            m_camera = camera;
            camera.Light = m_night;
        }

        protected override void OnDisabled() => Clear();

        void Clear()
        {
            m_camera.OrNone()?.Light = null;
            m_camera = null;
        }
    }
}
