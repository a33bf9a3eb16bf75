/*
 * Keeps the player's artifacts up to date after server messages, power-ups and changes of wearer.
 * Unworn ones lie in m_freeArtifactList, a worn one in its hero's record, and those marked as new
 * also in m_getArtifactList. UpdateArtifact picks the place by ownerId and raises the level or
 * star event. Adding to, removing from or clearing the free list ends in HeroMgr.NoteChange.
 */
namespace Quarnel;

public static partial class ArtifactMgr
{
    /// <summary>
    /// Stores by id, so an artifact with the same id is replaced rather than doubled.
    /// </summary>
    public static void AddArtifact(Artifact artifact)
    {
        S.m_freeArtifactList[artifact.id] = artifact;
        HeroMgr.NoteChange();
    }

    public static void RemoveArtifact(Artifact artifact) => RemoveArtifact(artifact.id);

    /// <summary>
    /// An id that isn't in the free list is only logged; the change is still noted and the caller
    /// goes on.
    /// </summary>
    public static void RemoveArtifact(int id)
    {
        if (!S.m_freeArtifactList.Remove(id)) Log.Error($"cannot find artifact{id}");
        HeroMgr.NoteChange();
    }

    public static void ClearAllArtifact()
    {
        S.m_freeArtifactList.Clear();
        HeroMgr.NoteChange();
    }

    /// <summary>Stores a changed or new artifact where it belongs.</summary>
    public static void UpdateArtifact(Artifact newer, UnitChange change = UnitChange.Quiet)
    {
        // Must be read before storing, because afterwards the same look-up would find the newer
        // one and there would be nothing to compare.
        var old = GetArtifact(newer.id);
        if (newer.ownerId == "")
        {
            // Has to come before AddArtifact: once the id is in the free list this test would fail
            // and nothing would be marked as new.
            if (!S.m_freeArtifactList.ContainsKey(newer.id)) AddNewArtifact(newer);
            AddArtifact(newer);
        }
        else if (GetOwner(newer) is { } owner)
        {
            owner.info.artifact = newer;
            PlayerMgr.GetLocalPlayer()?.HeroMgr.UpdateUnit(owner);
        }
        // An artifact not held before has no earlier values to compare, so no event is raised for
        // it.
        if (old is null) return;
        if (change == UnitChange.Level) S.HandleOnArtifactLevelUp?.Invoke(GetLevelUpInfo(old, newer));
        if (change != UnitChange.Star) return;
        S.HandleOnArtifactStarlUp?.Invoke(GetStarUpInfo(old, newer));
        AddNewArtifact(newer);
    }

    /// <summary>Takes over everything but the owner.</summary>
    public static void UpdateArtifactContent(Artifact old, Artifact newInfo)
    {
        old.name = newInfo.name;
        old.id = newInfo.id;
        old.level = newInfo.level;
        old.star = newInfo.star;
        old.abilityLevel = newInfo.abilityLevel;
        old.exp = newInfo.exp;
        old.like = newInfo.like;
    }

    public static bool UpdateArtifactLike(int id, bool value)
    {
        if (GetArtifact(id) is not { } artifact) return false;
        artifact.like = value;
        HeroMgr.NoteChange();
        return true;
    }

    public static void HandleArtifactChangeNty(MsgArtifactChangeNty rsp)
    {
        foreach (var id in rsp.removeArtifacts) RemoveArtifact(id);
        // An unknown id gives a null star, which compares as false and so stays Quiet. A rise from
        // 3 to 4 stars counts as Star, while a mere change of level is Quiet.
        foreach (var artifact in rsp.artifacts) UpdateArtifact(artifact, GetArtifact(artifact.id)?.star < artifact.star ? UnitChange.Star : UnitChange.Quiet);
    }

    /// <param name="info">The artifact as it is afterwards.</param>
    public static void HandleOnArtifactPowerUp(Artifact info, List<int> consumes, bool isStarUp)
    {
        foreach (var id in consumes) RemoveArtifact(id);
        UpdateArtifact(info, UnitChange.Star);
    }

    /// <summary>Raises the star; what is used up of the same kind gives its ability levels.</summary>
    public static void HandleOnArtifactAutoPowerUp(string nameId, List<string> consumes)
    {
        if (GetArtifact(nameId) is not { } main) return;
        var (levels, consumed) = (0, new List<int>());
        foreach (var text in consumes)
        {
            var name = GetNameByNameIdOutId(text, out var id);
            // Only the same kind adds levels: a main one at ability 2 that uses up two of its name
            // at 1 and 3 comes to 6, before the cap.
            if (name == main.name) levels += GetArtifact(id)?.abilityLevel ?? 0;
            // A text without a readable number names no artifact of the player's, so nothing is
            // removed for it.
            if (id > 0) consumed.Add(id);
        }
        // Works on a copy, since UpdateArtifact still needs the old star and ability level to
        // report the difference.
        var raised = GetCopyArtifact(main);
        raised.star++;
        // Capped at the ability's highest level. Without ability data the cap is the present
        // level, so it doesn't rise.
        raised.abilityLevel = Math.Min(raised.abilityLevel + levels, AbilityData.GetAbilityData(GetArtifactDef(main.name)?.ability)?.MaxLevel ?? raised.abilityLevel);
        HandleOnArtifactPowerUp(raised, consumed, false);
    }

    public static void ChangeArtifactOnHero(string heroId, int newId)
    {
        if (HeroMgr.GetUnit(heroId, false) is not { } hero)
        {
            Log.Error($"cannot find hero id:{heroId}");
            return;
        }
        if (GetArtifact(newId) is not { } taken) return;
        taken.ownerId = heroId;
        // Taken off the free list before it is put on the hero, so that it isn't kept in both
        // places.
        RemoveArtifact(newId);
        var changed = new Hero(hero.info);
        changed.info.artifact = taken;
        if (hero.info.artifact is { } left)
        {
            left.ownerId = "";
            AddArtifact(left);
        }
        PlayerMgr.GetLocalPlayer()?.HeroMgr.UpdateUnit(changed, UnitChange.Artifact);
    }

    public static void AddNewArtifact(Artifact artifact) => S.m_getArtifactList[artifact.id] = artifact;

    public static void RemoveNotification(int id) => S.m_getArtifactList.Remove(id);

    /// <summary>New, and of a better make than what its hero wears.</summary>
    public static bool ShowNotification(Artifact artifact) =>
        S.m_getArtifactList.ContainsKey(artifact.id) && GetArtifactDef(artifact.name) is { } def
        && HeroMgr.GetHeroByID(def.heroId, UnitClass.HERO, false)?.info.artifact is { } worn && worn.star < def.defaultStar;

    /// <summary>
    /// Looks only at unworn artifacts designed for this hero.
    /// </summary>
    public static bool HasBetterArtifact(string heroId) => GetReserveArtifactListByHero(heroId).Exists(ShowNotification);
}
