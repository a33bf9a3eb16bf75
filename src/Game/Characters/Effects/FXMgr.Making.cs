/*
 * Turns templates into placed effect instances, taking a waiting one where it can. Instances made
 * from a configuration wait with that configuration; those made from a bare template wait in
 * s_fxPool under the template's number. Both ways end in Place, which hands out a new id, and the
 * caller must still start the result. Pre-allocation fills the same two stores: clear the counts,
 * add to them, then execute.
 */
namespace Quarnel;

public static partial class FXMgr
{
    /// <summary>Stable for as long as the template lives.</summary>
    public static int GetTid(Node template) => template.Id;

    /// <summary>Makes or reuses an instance and places it. It does not play yet.</summary>
    public static FXInstance? CreateFX(FXConfig config, Node? parent, Vector3 position, Quaternion rotation, bool reuse)
    {
        if (config.template.OrNone() is not { } template) return null;
        // Pre-allocation passes reuse as false; otherwise it would take out the very instances it
        // has just stored.
        var instance = reuse && config.reusable ? TakeWaiting(config) : null;
        if (instance is null)
        {
            if (Copy(template) is not { } made)
            {
                Log.Error($"Failed to create FX: {config}");
                return null;
            }
            instance = made;
            instance.Config = config;
            instance.IsLoop = config.loop;
        }
        return Place(instance, template, parent, position, rotation);
    }

    public static FXInstance? CreateFX(Node? template, Node? parent, Vector3 position, Quaternion rotation, bool reuse)
    {
        if (template.OrNone() is null) return null;
        var tid = GetTid(template!);
        var isReusable = IsReusable(template);
        // Tagged templates only; the node comes out of the pool and its FXInstance is looked up
        // again.
        var instance = reuse && isReusable ? GetPooledInstance(tid)?.Get<FXInstance>() : null;
        if (instance is null)
        {
            if (Copy(template!) is not { } made) return null;
            instance = made;
            // Tid and Reusable stay with the instance, so StopFX can return it to this template's
            // pool without knowing the template.
            instance.Config = new();
            instance.Tid = tid;
            instance.Reusable = isReusable;
        }
        return Place(instance, template!, parent, position, rotation);
    }

    /// <summary>The one that waits for the shortest time.</summary>
    public static Node? GetPooledInstance(int tid)
    {
        var waiting = S.s_fxPool.GetValueOrDefault(tid);
        // Takes from the end and drops entries that are gone. With A, B, C waiting and C
        // destroyed, C is dropped, B is returned and A stays.
        while (waiting is { Count: > 0 })
        {
            var last = waiting[^1];
            waiting.RemoveAt(waiting.Count - 1);
            if (last != null) return last;
        }
        return null;
    }

    public static void PreparePreAllocation() => S.s_preAllocation.Clear();

    /// <summary>
    /// Requests for one template add up: 3 and then 2 make 5.
    /// </summary>
    public static void IncrementPreAllocation(Node template, int increment) =>
        S.s_preAllocation[template] = S.s_preAllocation.GetValueOrDefault(template) + increment;

    public static void ExecutePreAllocation()
    {
        // The counts are kept afterwards, so a second run only tops the pools up to the same
        // totals.
        foreach (var (template, count) in S.s_preAllocation) PreAllocateFX(template, count);
    }

    /// <summary>Has so many wait before a battle needs them.</summary>
    public static void PreAllocateFX(Node? template, int totalCount)
    {
        if (!IsReusable(template)) return;
        // The total includes those already waiting: with 2 there and 5 wanted, 3 are made. A
        // failed copy or a refused Recycle ends the loop, which could otherwise run for ever.
        var waiting = PoolOf(GetTid(template!));
        while (waiting.Count < totalCount && CreateFX(template, null, default, default, reuse: false) is { } made && made.Recycle()) waiting.Add(made.Node);
    }

    public static void PreAllocateFX(string name, int totalCount)
    {
        // Goes by the configuration's own store, so these instances serve plays by name and not
        // plays by template.
        if (LoadFX(name) is not { reusable: true } config) return;
        while (config.ReusableInstanceCount < totalCount && CreateFX(config, null, default, default, reuse: false) is { } made && made.Recycle())
            config.AddReusableInstance(made);
    }

    static bool IsReusable(Node? template) => template.OrNone()?.Tag == TAG_REUSABLE;

    static List<Node> PoolOf(int tid)
    {
        // Returns the stored list itself, so what callers add to it is in the pool.
        if (!S.s_fxPool.TryGetValue(tid, out var waiting)) S.s_fxPool.Add(tid, waiting = []);
        return waiting;
    }

    /// <summary>
    /// Skips waiting instances that no longer exist. The loop relies on GetReusableInstance taking
    /// out what it returns.
    /// </summary>
    static FXInstance? TakeWaiting(FXConfig config)
    {
        while (config.GetReusableInstance() is { } waiting) if (Live.Exists(waiting)) return (FXInstance)waiting;
        return null;
    }

    static FXInstance? Copy(Node template)
    {
        var effect = template.Copy(root);
        if (effect == null) return null;
        effect.Name = template.Name;
        var instance = effect.Add<FXInstance>();
        instance.Init();
        return instance;
    }

    static FXInstance Place(FXInstance instance, Node template, Node? parent, Vector3 position, Quaternion rotation)
    {
        // A fresh id for each play, so an id kept from an earlier play can't stop this one. The
        // first is 1, which leaves 0 for no effect.
        instance.Id = ++S.s_sid;
        var effect = instance.Node;
        // The parent comes first, because the position, angles and scale below are local to it.
        effect.SetParent(parent.OrNone() ?? root, keepWorld: false);
        effect.SetLayer(template.Layer);        // its last play may have been on a stage
        effect.LocalScale = template.LocalScale;
        effect.LocalPosition = position;
        // Angles are added axis by axis: a template at (0, 90, 0) with a turn of (0, 30, 0) ends
        // at (0, 120, 0).
        effect.LocalAngles = template.LocalAngles + (rotation == default ? default : Turn.Degrees(rotation));
        return instance;
    }
}
