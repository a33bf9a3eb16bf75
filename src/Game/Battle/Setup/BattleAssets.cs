/*
 * Collects what the heroes of a battle use and loads it ahead of the fight. GatherUsedAssets has
 * to run first, since it fills the lists that WaitForDownloads, LoadBundles and Preload walk.
 * UnloadUsedAssetBundles ends the cycle by giving back the bundles that LoadBundles took hold of.
 * The static UnpackAhead depends on no list, only on the level and the music and ambience in use.
 */
namespace Quarnel;

/// <summary>The bundles, effects and sounds that a battle will need, fetched before it so that nothing stalls in it.</summary>
sealed class BattleAssets
{
    readonly List<string> m_usedAssetBundles = [], m_heldBundles = [];
    readonly List<AbilityData> m_usedAbilityFXs = [];
    readonly HashSet<string> m_usedSounds = [];

    /// <summary>Other threads unpack what is largest while the loading screen comes up.</summary>
    public static void UnpackAhead(string level)
    {
        FieldGround.UnpackAhead(level);
        ElementFXMgr.UnpackAhead();
        SoundMgr.UnpackAhead(SceneInfo.GetBattleMusic());
        foreach (var sound in BattleAmbienceMgr.Sounds()) SoundMgr.UnpackAhead(sound);
    }

    /// <summary>
    /// Starts the three lists of needs afresh. The held bundles are left alone, because they still
    /// have to be unloaded.
    /// </summary>
    public void GatherUsedAssets(CombatMgr battle)
    {
        m_usedAssetBundles.Clear();
        m_usedAbilityFXs.Clear();
        m_usedSounds.Clear();
        foreach (var hero in battle.PlayerHeroes.Concat(battle.EnemyHeroes)) AddBattleUsedCommander(hero.memHero, hero.abilities);
        foreach (var hero in battle.Defence.Heroes) AddBattleUsedCommander(hero.info, hero.info.abilities);
    }

    public void AddBattleUsedCommander(MemHero? info, List<AbilityInfo>? abilities)
    {
        // An empty place or a hero without a definition adds nothing.
        if (info is null || HeroMgr.GetDef(info.id) is not { } def) return;
        var artifact = ArtifactMgr.GetArtifactDef(info.artifact?.name);
        AddModel(def.SoldierPrefab);
        AddModel(def.GetModel(info.star, info.skinSlot, 0));
        AddModel(artifact?.model);

        var withEffects = GameCore.Configuration.GetBool("PreAllocateAbilityFX", false);
        var withSounds = GameCore.Configuration.GetBool("PreloadAbilitySound", true);
        foreach (var entry in abilities ?? [])
        {
            var ability = def.GetAbility(entry.slot);
            if (withEffects) AddUsedFX(ability);
            // Only the active ability has its sounds fetched ahead, while effects are taken for
            // every listed slot.
            if (withSounds && entry.slot == (int)AbilitySlot.AS_Active) AddUsedSound(ability);
        }
        // Passive and artifact effects are gathered whatever the two settings say.
        AddUsedFX(def.passiveAbility);
        AddUsedFX(artifact?.ability);
    }

    /// <summary>A bundle that nobody has is not waited for: its load fails, and it is dropped.</summary>
    public IEnumerable<Wait> WaitForDownloads()
    {
        static bool IsUpdating(string bundle) => ResourceMgr.GetAssetBundleStatus(bundle) == ResourceMgr.AssetStatus.Updating;

        // All pending bundles are moved forward before the first wait, so that they can arrive
        // while another is waited for.
        foreach (var bundle in m_usedAssetBundles.Where(IsUpdating)) ResourceMgr.Prioritize(bundle);
        var begin = QUtility.realtimeSinceStartup;
        // Waits for one after another, yet the total is about that of the slowest: with bundles
        // ready after 2, 5 and 3 seconds, the third loop ends at once. The check runs once a
        // second.
        foreach (var bundle in m_usedAssetBundles)
            while (IsUpdating(bundle))
            {
                yield return Wait.Seconds(1);
                var waited = QUtility.realtimeSinceStartup - begin;
                Log.Info($"Waiting for used assetbundle to be ready \"{bundle}\", status={ResourceMgr.AssetStatus.Updating}, totalWait={waited}.");
            }
    }

    public void Preload()
    {
        foreach (var ability in m_usedAbilityFXs)
        {
            // The value is thrown away; the property is read only so that its pack is fetched now.
            _ = ability.FXPack;
            foreach (var payload in ability.Payloads)
            {
                _ = payload.FXPack;
                foreach (var behavior in payload.Behaviors) FXMgr.LoadFX(AbilityDataBehaviorFXPack.GetBuffFxData(behavior.BuffFxName).BuffFxName);
            }
        }
        // The set holds each sound once, even if several heroes share it.
        foreach (var sound in m_usedSounds) SoundMgr.Get(sound, load: true);
        _ = TroopMovementSoundMgr.Instance;     // loads the loops of marching feet

        // Each would hold up a frame in the thick of the fight.
        SoundMgr.Get(SceneInfo.GetBattleMusic(), load: true);
        foreach (var sound in BattleAmbienceMgr.Sounds()) SoundMgr.Get(sound, load: true);
        ElementFXMgr.Instance.LoadElements();
    }

    /// <summary>Ends early when the game restarts. All figures are unpacked at the same time, by other threads.</summary>
    public IEnumerable<Wait> LoadBundles(Component runner, int requesterId)
    {
        var unpacking = new List<IPending>();
        foreach (var bundle in m_usedAssetBundles)
        {
            yield return Wait.For(runner.Run(ResourceMgr.LoadAssetBundle(bundle, "Combat Load", requesterId)));
            // Bundles taken so far stay in the held list, so UnloadUsedAssetBundles can still
            // release them.
            if (RestartMgr.IsRestarting) yield break;
            // A bundle that failed to load is skipped and never held, so it is not unloaded later.
            if (ResourceMgr.GetLoadedAssetBundle(bundle) is not { } loaded) continue;
            m_heldBundles.Add(bundle);
            unpacking.Add(loaded.UnpackAhead());
        }
        // Waiting starts only after every unpacking has been started, which lets them overlap.
        foreach (var figure in unpacking)
            if (!figure.Done) yield return Wait.For(figure);
    }

    public void UnloadUsedAssetBundles(int requesterId)
    {
        // Goes over all wanted bundles, as some may still be loading for this requester; the next
        // loop unloads only those that were really held. Pass the id that was given to
        // LoadBundles.
        foreach (var bundle in m_usedAssetBundles) ResourceMgr.ClearLoadingAssetBundle(bundle, requesterId);
        foreach (var bundle in m_heldBundles) ResourceMgr.UnloadAssetBundle(bundle, "Combat Unload");
        m_usedAssetBundles.Clear();
        m_heldBundles.Clear();
    }

    static AbilityData? Find(string? ability) => string.IsNullOrEmpty(ability) ? null : AbilityData.GetAbilityData(ability);

    void AddModel(string? model)
    {
        // Leaves out a model without a bundle name and a bundle already cached, and lists each
        // bundle once although many heroes may share it.
        if (QUtility.GetCharacterAssetBundleName(model) is { Length: > 0 } bundle && !CharacterDef.IsBundleCached(bundle))
            QUtility.AddStringsNoDup(m_usedAssetBundles, bundle);
    }

    void AddUsedFX(string? name)
    {
        if (Find(name) is { } ability) m_usedAbilityFXs.Add(ability);
    }

    void AddUsedSound(string? name)
    {
        // An empty or unknown ability name adds nothing.
        if (Find(name) is not { } ability) return;
        AddSounds(ability.SoundPackData?.CastSound, ability.SoundPackData?.ExecuteSound);
        foreach (var payload in ability.Payloads) AddSounds(payload.SoundPack?.ProjLaunchSound, payload.SoundPack?.ProjHitSound);
    }

    void AddSounds(params ReadOnlySpan<string?> sounds)
    {
        foreach (var sound in sounds)
        {
            if (string.IsNullOrEmpty(sound)) continue;
            // A sound without variations is kept under its own name. One with a count of 3 is
            // replaced by its variations 1, 2 and 3, since any of them may be played.
            if (SoundMgr.GetVariations(sound) is not { } versions) m_usedSounds.Add(sound);
            else m_usedSounds.UnionWith(Enumerable.Range(1, versions.count).Select(number => SoundMgr.GetVariationSound(sound, number)));
        }
    }
}
