/*
 * Pools stages copied from one template. OccupyStage hands out a free stage, or makes one up to
 * the limit, and FreeStage files it again by the model it still shows. A stage is either used or
 * free, and a free one is also in exactly one of m_neutralStages and m_affinitives, so the lists
 * must change together. Stages are switched off while free.
 */
namespace Quarnel;

/// <summary>Lends stages and takes them back with their models, so that whoever asks for the same model next needs no load.</summary>
public sealed class HeroViewerStageMgr(Node stageRoot, Node? stageTemplate, int stageCountMax, Vector3 stageOffset)
{
    readonly List<HeroViewerStage> m_freeStages = [], m_usedStages = [];
    /// <summary>Free ones that show nothing worth keeping.</summary>
    readonly List<HeroViewerStage> m_neutralStages = [];
    /// <summary>The other free ones, each with the model that it showed when it came back.</summary>
    readonly List<(string Model, HeroViewerStage Stage)> m_affinitives = [];

    /// <summary>
    /// A copy, because FreeAllStages walks it while FreeStage takes stages out of the original.
    /// </summary>
    public List<HeroViewerStage> UsedStages => [.. m_usedStages];
    public int UsedStagesCount => m_usedStages.Count;

    public void CreateStages(int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Stages do not leave the pool, so the total gives the next unused place: with two
            // there, number 2 stands at twice the offset.
            var number = m_freeStages.Count + m_usedStages.Count;
            if (CreateStage(number, stageOffset * number) is not { } stage)
            {
                Log.Error($"HeroViewerStageMgr failed to create stage! index={number}");
                return;
            }
            stage.Node.Active = false;
            m_freeStages.Add(stage);
            m_neutralStages.Add(stage);
        }
    }

    public HeroViewerStage? CreateStage(int number, Vector3 position)
    {
        if (stageTemplate == null)
        {
            Log.Error($"The stage pool of {stageRoot.Name} has no stage template.");
            return null;
        }
        var node = stageTemplate.Copy(stageRoot);
        node.Name = $"Stage_{number}";
        node.LocalPosition = position;
        return node.Get<HeroViewerStage>();
    }

    /// <param name="affinity">The model that it is wanted for.</param>
    public HeroViewerStage? OccupyStage(string? affinity)
    {
        if (m_freeStages.Count == 0 && !Grow()) return null;
        // First the stage that still shows this model, then a neutral one, then the free stage
        // returned last, whose model is given up. Find yields a null Stage when nothing matches,
        // which lets the next choice in.
        var stage = m_affinitives.Find(free => free.Model == affinity).Stage ?? m_neutralStages.LastOrDefault() ?? m_freeStages[^1];
        m_affinitives.RemoveAll(free => free.Stage == stage);
        m_neutralStages.Remove(stage);
        m_freeStages.Remove(stage);
        m_usedStages.Add(stage);
        stage.Node.Active = true;
        return stage;
    }

    public void FreeStage(HeroViewerStage? stage)
    {
        if (stage == null)
        {
            Log.Warn("HeroViewerStageMgr stage can't be null!");
            return;
        }
        if (!m_usedStages.Remove(stage))
        {
            Log.Error($"HeroViewerStageMgr failed to remove used stage {stage.Node.Name}");
            return;
        }
        stage.Node.Active = false;
        // A load may still end after the return, and the last borrower must not be called for it.
        stage.onLoaded = null;
        stage.onLoadFailed = null;
        m_freeStages.Add(stage);
        // A placeholder, or a stage still waiting for its model, holds nothing worth finding by
        // name.
        if (stage is { IsPlaceholder: false, CurrentHero: { Length: > 0 } model }) m_affinitives.Add((model, stage));
        else m_neutralStages.Add(stage);
    }

    public void FreeAllStages()
    {
        foreach (var stage in UsedStages) FreeStage(stage);
    }

    public void UnloadAllFreeStages()
    {
        var count = 0;
        foreach (var stage in m_freeStages)
        {
            if (!m_neutralStages.Contains(stage)) m_neutralStages.Add(stage);
            if (stage.Clear()) count++;
        }
        m_affinitives.Clear();
        Log.Info($"{stageRoot.Name}.UnloadAllFreeStages: {count} hero viewer stages unloaded");
    }

    bool Grow()
    {
        // Grow runs only with no free stage, so the used ones are the whole pool.
        if (m_usedStages.Count >= stageCountMax)
        {
            Log.Warn($"HeroViewerStageMgr can't create more stages than {stageCountMax}!");
            return false;
        }
        CreateStages(1);
        if (m_freeStages.Count == 0) Log.Warn("FreeStage no stage available!");
        return m_freeStages.Count > 0;
    }
}
