/*
 * Gives the player a hero or turns the hero list to one. Both steps read their ids from the sheet
 * and complete within Execute, whether or not there was anything to do, so an unknown hero doesn't
 * hold up the lesson. Neither waits for a dialog to close.
 */
namespace Quarnel;

/// <summary>Gives a hero with all the splendour of a summoning. The server hears nothing of him.</summary>
public sealed class TActionHeroSummon : TutorialAction
{
    string m_heroId = "", m_commandAbility = "";

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_heroId = sheet.GetString(tabName, "Hero Id", row, "");
        m_commandAbility = sheet.GetString(tabName, "Command Ability", row, "");
    }

    public override void Execute()
    {
        if (HeroMgr.GetDef(m_heroId) is { } def && PlayerMgr.GetLocalPlayer() is { } player) Summon(def, player);
        ActionComplete();
    }

    void Summon(HeroDef def, Player player)
    {
        var star = def.defaultStarRating;
        // The dialog is filled from the definition at its default stars, so it needs nothing of
        // the hero made below.
        GameUI.OpenHeroSummonedDialog(new()
        {
            id = m_heroId, model = def.GetModel(star, 0, 0), name = def.DisplayName, unitType = def.type, star = star,
            Rarity = def.rarity, element = def.element,
        }, "tutorial_action_hero_summon");
        var hero = HeroMgr.GetSummonedHeroInfo(m_heroId, HeroState.HERO_STATE_READY, ArtifactMgr.GetAllArtifact().Count + 1, m_commandAbility);
        player.HeroMgr.AddUnit(new(hero), notify: true, UnitClass.UC_NONE);
        // Comes last, when the new hero is already among the player's units.
        PlayerSnapshot.Instance.ResetCurrentHero();
    }
}

/// <summary>Has the list of heroes show one of them, now or when it opens next.</summary>
public sealed class TActionHeroListFocus : TutorialAction
{
    string m_heroId = "";
    bool m_isPre;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_heroId = sheet.GetString(tabName, "Hero Id", row, "");
        m_isPre = SaysYes(sheet, tabName, "Is Pre", row, "No");
    }

    public override void Execute()
    {
        // An empty id is meaningful only in advance, where it is passed on as null; for the list
        // as it stands now, it does nothing.
        if (m_isPre) PlayerSnapshot.PreFocusHero(m_heroId == "" ? null : m_heroId);
        else if (m_heroId != "") PlayerSnapshot.FocusHero(m_heroId);
        ActionComplete();
    }
}
