using System.Text.RegularExpressions;

namespace Quarnel;

/// <summary>What the sheets' placeholders stand for at the moment, and the ripple where the player is to tap.</summary>
public static partial class TutorialUtility
{
    const string LAST_WAIT_HERO_ENERGY_FINISH = "<LastWaitHeroEnergyId>", FIRST_RUNE_TAB = "<FirstRuneCategory>", FIRST_RUNE_BUTTON = "<FirstRune>";

    /// <summary>The first rule that fits decides. Where its data is missing the text stays as it is.</summary>
    public static string RebuildFormat(string content)
    {
        if (content.Contains(LAST_WAIT_HERO_ENERGY_FINISH)) return content.Replace(LAST_WAIT_HERO_ENERGY_FINISH, TActionWaitHeroEnergy.lastWaitFinishHeroId);
        if (content.Contains(FIRST_RUNE_TAB))
            return GetFirstRuneInPlayer() is { } rune ? UIUtility.Format("RuneCategory_{0}", RuneMgr.GetSetDef(rune.setSerial).set) : content;
        if (content.Contains(FIRST_RUNE_BUTTON))
            return GetFirstRuneInPlayer() is { } rune ? UIUtility.Format("Rune_{0}", rune.id) : content;
        if (HeroInTeam().Match(content) is { Success: true } place) return TorsoOf(place) ?? content;
        if (FirstRuneOfHero().Match(content) is not { Success: true } owner) return content;
        return HeroMgr.GetUnit(owner.Groups[1].Value, create: false)?.info.runes.FirstOrDefault() is { } worn ? UIUtility.Format("RuneSlot_{0}", (int)worn.slot) : content;
    }

    public static Rune? GetFirstRuneInPlayer() => PlayerMgr.GetLocalPlayer()?.Runes.FirstOrDefault();

    public static Node? CreateLoopTapEffect(Vector3 center)
    {
        if (GameUI.CreateTapEffect() is not { } effect) return null;
        effect.LocalPosition = center;
        return effect;
    }

    public static void EndTapEffect(Node? tapEffect) => Node.DestroyNow(tapEffect.OrNone());

    /// <summary>The player could press it now: a button of an earlier screen may still be registered.</summary>
    public static bool IsPressable(GameBasicUI? ui) =>
        ui != null && ui.Node.ActiveInScene && ui.Node.Get<Button>() is not { Enabled: false } && ui.Bounds.Size is { X: > 0, Y: > 0 };

    static string? TorsoOf(Match place)
    {
        var number = int.Parse(place.Groups[1].Value);
        var type = Spreadsheet.ParseContainEnum(place.Groups[2].Value, BattleTeamType.BattleTeam_Campaign);
        var heroes = PlayerMgr.GetLocalPlayer()?.Teams.GetTeam(type, null)?.GetUnits(UnitClass.HERO) ?? [];
        return number >= 1 && number <= heroes.Count ? HeroMgr.GetDef(heroes[number - 1].HeroId)?.GetTorsoModel(0) : null;
    }

    [GeneratedRegex(@"<FirstRuneOf_([\S]*)>")]
    private static partial Regex FirstRuneOfHero();

    [GeneratedRegex(@"<PlayerSelectHeroBust_(\d)_([\S]*)>")]
    private static partial Regex HeroInTeam();
}
