/*
 * Runs the sketch: taps finish route pieces or choose a boss, pinches move the camera between the
 * first level and the highest one opened. Beating a boss unlocks the next number; when a level's
 * bosses are all beaten, its light gives way to the next level's and the camera flies there. Both
 * level lists must be filled, in step with each other, before OnCreated, which hands out the
 * height bands. Gestures count only in the Free state, to which OnFrame returns after a victory.
 */
namespace Quarnel;

/// <summary>A sketch of a map with levels of zoom: three bosses on each open the next. It stands on the camera.</summary>
public sealed class MapPrototypeCore : Component
{
    public enum State { Boss, Free, Win }

    public const string BOSS_LAYER = "Helper";
    const float PINCH_LOST_CD = 0.05f, FULL_PINCH = 1900, FLIGHT_TIME = 1, TOP_BAND = 10;
    const int LAST_BOSS = 3;

    public int currentLevel;

    /// <summary>Each level's bosses are its children, called by their numbers.</summary>
    public List<Node> zoomLevelsBosses = [];
    public List<Vector3> zoomLevelPos = [];
    public State state = State.Free;
    public MapPrototypeBoss? currentChooseBoss;
    public float timeToWin, timeToWinGrid;
    public bool freeNextUpdate;

    float pinchPower, pinchLossTime;

    Node Level => zoomLevelsBosses[currentLevel];

    public static void FindAndActiveChild(Node parent, int name)
    {
        foreach (var child in parent.Children)
            if (NumberOf(child) == name) child.Get<MapPrototypeBoss>()?.allowVisual = true;
    }

    public void DefeatCurrentBoss()
    {
        // Set before the early return, so that the state is freed even with no boss chosen.
        // OnFrame does it and then forgets the boss.
        freeNextUpdate = true;
        if (currentChooseBoss is not { } boss) return;
        boss.Defeat();
        // Bosses 1 and 2 unlock their neighbour; 3, or a name that is no number, goes on to the
        // check of the whole level.
        if (NumberOf(boss.Node) is < LAST_BOSS and { } number)
        {
            FindAndActiveChild(Level, number + 1);
            return;
        }
        if (currentLevel + 1 >= zoomLevelsBosses.Count || !BossesOf(Level).TrueForAll(static other => other.defeat)) return;
        Level.GetDown<Daylight>()?.Enabled = false;
        // Level follows currentLevel, so the lines above speak of the old level and those below of
        // the new.
        currentLevel++;
        FindAndActiveChild(Level, 1);
        Level.GetDown<Daylight>()?.Enabled = true;
        FlyTo(currentLevel);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < zoomLevelsBosses.Count; i++)
        {
            var own = zoomLevelPos[i].Y;
            foreach (var boss in BossesOf(zoomLevelsBosses[i]))
            {
                // Bands meet half way between levels. Heights of 10, 20 and 30 give bands up to
                // 15, from 15 to 25, and from 25 to 40; the first keeps its own lower end.
                if (i > 0) boss.heightOfVisualMin = (zoomLevelPos[i - 1].Y + own) / 2;
                boss.heightOfVisualMax = i + 1 < zoomLevelPos.Count ? (own + zoomLevelPos[i + 1].Y) / 2 : own + TOP_BAND;
                boss.allowVisual = false;
                boss.levelOwner = i;
                // Comes after levelOwner, from which Init takes the depth of the route.
                boss.Init();
            }
        }
        Level.Active = true;
        FindAndActiveChild(Level, 1);
        Node.Position = zoomLevelPos[currentLevel];
    }

    protected override void OnFrame()
    {
        PinchUpdate();
        if (freeNextUpdate)
        {
            state = State.Free;
            currentChooseBoss = null;
            freeNextUpdate = false;
        }
        else if (state == State.Win)
        {
            timeToWin = Math.Clamp(timeToWin + Clock.Delta, 0, timeToWinGrid);
        }
    }

    static int? NumberOf(Node node) => int.TryParse(node.Name, out var number) ? number : null;

    static List<MapPrototypeBoss> BossesOf(Node level) => level.GetAllDown<MapPrototypeBoss>(inactiveToo: true);

    void OnTap(Gesture gesture)
    {
        if (gesture.Selection is not { } hit || state != State.Free) return;
        if (hit.Layer != Layers.Find(BOSS_LAYER))
        {
            hit.Get<MapPrototypeRoute>()?.Finish();
            return;
        }
        if (hit.Get<MapPrototypeBoss>() is not { } boss) return;
        currentChooseBoss = boss;
        FlyTo(boss.levelOwner);
        if (boss.IsRouteFinished && !boss.defeat) DefeatCurrentBoss();
    }

    void OnPinch(Gesture gesture)
    {
        if (gesture.Delta == 0 || state != State.Free) return;
        // A pinch the other way drops what is left of the old one, so the camera turns at once.
        if (pinchPower * gesture.Delta < 0) pinchPower = 0;
        pinchPower += gesture.Delta;
    }

    void PinchUpdate()
    {
        if (pinchPower == 0) return;
        // Positive power draws to the first level, negative to the highest opened.
        var target = zoomLevelPos[pinchPower > 0 ? 0 : currentLevel];
        // The share of the way covered in a frame: a power of 190 moves a tenth of what is left.
        Node.Position = Vector3.Lerp(Node.Position, target, Math.Min(Math.Abs(pinchPower) / FULL_PINCH, 1));
        pinchLossTime += Clock.Delta;
        if (pinchLossTime < PINCH_LOST_CD) return;
        pinchLossTime = 0;
        // One unit is lost each time 0.05 seconds have gathered. The clamp lets a rest such as 0.4
        // end at exactly 0.
        pinchPower -= Math.Clamp(pinchPower, -1, 1);
    }

    /// <summary>What is left of a pinch would pull the camera back.</summary>
    void FlyTo(int level)
    {
        pinchPower = 0;
        Tween.Stop(Node);
        Tween.Move(Node, zoomLevelPos[level], FLIGHT_TIME);
    }
}
