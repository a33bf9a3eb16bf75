/*
 * Spawns the figures that walk about the city and keeps the running ones in a list.
 * CreateCharacter takes a SetupParam and either starts a load or queues it; OnHeroLoaded then sets
 * the figure up, starts it and gives back the loading slot, which lets the next request out of the
 * queue. NotifyManorEntry raises onVisualStart, which enabled CityTroopVisualCfg places answer
 * with their requests. The instance and both events sit in world state, so a place can subscribe
 * before any instance exists.
 */
namespace Quarnel;

/// <summary>The people of the city. Loads their models, three at a time, and leaves each to its tree.</summary>
public sealed partial class CityTroopVisual : Component, ITask
{
    /// <summary>Asks for a figure.</summary>
    public class SetupParam
    {
        public string tag = "", character = "", type = "";
        public CityVisualEntity.InitParam entityParam = new();
        public string? awakeningType;
        public CharacterLoader.AssetStrategy strategy = CharacterLoader.AssetStrategy.Placeholder;
    }

    /// <summary>Asks for a figure that can be tapped.</summary>
    public sealed class SetupSelectedParam : SetupParam
    {
        public Vector3 colliderSize = new(1, 3, 1), colliderCenter = new(0, 1.4f, 0), localScaleAdd;
        public Action<bool>? OnSelected;
        public string id = "";
        public float leaveTime;
    }

    const int LOADING_THREAD_LIMIT = 3;

    sealed class Shared { public CityTroopVisual? s_instance; public Action? onVisualStart, onVisualTick; }

    static Shared S => World.State<Shared>();

    /// <summary>Far outside the city, until its tree has found a place for it.</summary>
    static Vector3 INIT_TROOP_VISUAL_POS => new(-10000);

    public float tick_time = 0.1f;
    public TreeAsset? m_behavior;

    readonly List<CityVisualEntity> m_entities = [];
    readonly Queue<SetupParam> loadWaitQueue = [];
    int loadingCount, m_totalCount;
    bool m_inited;

    public static CityTroopVisual? Instance => S.s_instance.OrNone();
    public static bool IsVaild => Instance is not null;

    public static event Action? onVisualStart { add => S.onVisualStart += value; remove => S.onVisualStart -= value; }
    public static event Action? onVisualTick { add => S.onVisualTick += value; remove => S.onVisualTick -= value; }

    public bool TaskHasProgress => true;
    /// <summary>
    /// Requests that are loading or queued count as undone: with 10 places, 3 loading and 4 queued
    /// it is (10 - 3 - 4) / 10 = 0.3. Without places there is nothing to divide by, so it jumps
    /// from 0 to 1 on the first entry.
    /// </summary>
    public float TaskProgress => m_totalCount < 1 ? m_inited ? 1 : 0 : (m_totalCount - loadingCount - loadWaitQueue.Count) / (float)m_totalCount;
    public string TaskDescription => "";

    /// <summary>The player is in the city, and it stands.</summary>
    public void NotifyManorEntry()
    {
        // Only the first entry clears the figures. Later ones just raise the start event again,
        // and places that have made their figure ignore it.
        if (!m_inited) Reset();
        m_inited = true;
        VisualStart();
    }

    public void VisualStart() => S.onVisualStart?.Invoke();

    public void Reset()
    {
        StopTasks();
        foreach (var entity in m_entities) Node.DestroyNow(entity.OrNone()?.Node);
        m_entities.Clear();
        CityTroopVisualCfg.Reset();
        CityTroopVisualPoint.Reset();
        // A copy, so places created after this do not enter the progress.
        m_totalCount = CityTroopVisualCfg.TotalCount;
    }

    public IEnumerator<Wait> TickProgress()
    {
        while (true)
        {
            S.onVisualTick?.Invoke();
            yield return Wait.Seconds(tick_time);
        }
    }

    /// <summary>Those that wait for their bundle neither queue nor count: that may take long.</summary>
    public void CreateCharacter(SetupParam? param)
    {
        if (param is null)
        {
            Log.Warn("Character null error to create visual.");
            return;
        }
        var isCounted = IsCounted(param);
        if (isCounted && loadingCount >= LOADING_THREAD_LIMIT)
        {
            // It stays here until EndLoad finds a free slot.
            loadWaitQueue.Enqueue(param);
            return;
        }
        if (isCounted) loadingCount++;
        // A null result is taken as a load that never began, so the slot goes back here. Otherwise
        // loadingCount would stay too high and the queue could stall.
        if (CharacterLoader.BeginLoad(param.character, CharacterDef.LoadType.City, OnHeroLoaded, param, false, param.awakeningType, param.strategy) is null) EndLoad(param);
    }

    public void OnHeroLoaded(Node? obj, object? passby, bool isPlaceholder)
    {
        var param = (SetupParam)passby!;
        // The city may have gone while the model was loading. The node is then unloaded, because
        // no list would own it.
        if (IsGone(this) || obj == null)
        {
            if (obj == null) Log.Warn($"CV prefab null error to create visual model: name = {param.character}");
            else CharacterDef.Unload(obj);
        }
        else
        {
            var entity = SetupCharacter(obj!, param);
            entity.StartProgress();
            m_entities.Add(entity);
        }
        // Runs after a failure too, since the slot was taken when the load began.
        EndLoad(param);
    }

    protected override void OnCreated()
    {
        S.s_instance = this;
        m_behavior ??= BuiltIn.Load<TreeAsset>("CityEntity");
        // Starts an empty registry, so points entered before this call are no longer found.
        CityTroopVisualPoint.InitMgr();
        CityTroopVisualCfg.Reset();
    }

    static bool IsGone(Component component) => component.OrNone() is null;

    static bool IsCounted(SetupParam param) => param.strategy != CharacterLoader.AssetStrategy.Wait;

    /// <summary>
    /// Each counted request it lets out raises loadingCount, which ends the loop at three loads or
    /// at an empty queue. One that fails at once comes back here through CreateCharacter.
    /// </summary>
    void EndLoad(SetupParam param)
    {
        if (IsCounted(param)) loadingCount--;
        while (loadingCount < LOADING_THREAD_LIMIT && loadWaitQueue.TryDequeue(out var next)) CreateCharacter(next);
    }
}
