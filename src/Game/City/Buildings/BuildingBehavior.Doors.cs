/*
 * Decides what a tap on a building leads to and opens what lies behind it.
 * HandleBuildingSelectionChanged takes taps and deselections, while OpenBuildingScreen can also be
 * called directly, as the callback of the player-name dialog does. Both ask MayEnter first and
 * answer a locked building with its unlock requirement instead of a screen. Open then maps the
 * type to a context node or a manager, leaving the hero temple and the fortress to methods with
 * conditions of their own.
 */
namespace Quarnel;

public sealed partial class BuildingBehavior
{
    const string TAP = "tap_building";

    /// <summary>A building was tapped, or is let go.</summary>
    public void HandleBuildingSelectionChanged(BuildingType type, bool select, string context)
    {
        // Deselections pass this gate too, so letting a building go while a manor dialog shows
        // does not reach the listeners.
        if (!MayEnter(buildingEnter: true)) return;
        // The screen name matters just for selections that come from a tap; other contexts and
        // deselections go on.
        if (context == TAP && select && GameUI.CurrentScreen != "Manor")
        {
            Log.Warn("Forbide to enter building when not in Manor Screen!");
            return;
        }
        if (select) ShowTap(type);
        // The tap effect has already played, but a locked building stops here, before the screen,
        // the event and the sound. A type without an instance does not match this pattern and goes
        // on to OpenBuildingScreen, which ignores it.
        if (select && GetInst(type) is { isLock: true } inst)
        {
            if (inst.StaticInfo is { } design) TellWhatItNeeds(design);
            return;
        }
        if (select) OpenBuildingScreen(type, context, buildingEnter: true, force: false, forceToTab: 0);
        onBuildingSelectionChanged?.Invoke(type, select, context);
        if (!select) return;
        ManorMgr.Instance.InitBuildingsHUD();
        if (TapSound(type) is { } sound) SoundMgr.PlayUISound(sound);
    }

    /// <summary>Opens what lies behind a building.</summary>
    /// <param name="buildingEnter">The player is in the city and goes there himself.</param>
    public void OpenBuildingScreen(BuildingType type, string context, bool buildingEnter, bool force, int forceToTab)
    {
        // Asked again because callers can come here without a tap. They may pass buildingEnter as
        // false, which a tap never does.
        if (GetInst(type) is not { } inst || !MayEnter(buildingEnter)) return;
        if (inst is { isLock: true, StaticInfo: { } design })
        {
            SoundMgr.PlayUISound("building_locked");
            TellWhatItNeeds(design);
            return;
        }
        Open(type, context, buildingEnter, force, forceToTab);
    }

    /// <summary>
    /// Runs before the lock is looked at, so a locked building answers the finger as well.
    /// GetBuildingHUD creates the HUD if there is none yet.
    /// </summary>
    void ShowTap(BuildingType type)
    {
        m_buildingGodrays.OrNone()?.TapCityGodRayEffect(type);
        GetCtrl(type)?.GetBuildingHUD()?.ShowGuideAnimation();
    }

    public static void TellWhatItNeeds(ResBuildingInfo design) =>
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal(design.unlockDescription), design.playerLevel), GameUI.MessageType.Warning);

    static bool MayEnter(bool buildingEnter)
    {
        // The city is required just when buildingEnter is true, but an open manor dialog blocks
        // both ways in. If GameUI.Common is missing, no dialog counts as shown.
        if (buildingEnter && !IsInCity) Log.Info("Forbide to enter building when not in manor screen");
        else if (GameUI.Common.OrNone()?.IsManorDialogShow() ?? false) Log.Info("Forbide to enter building when manor dialog show");
        else return true;
        return false;
    }

    /// <summary>
    /// Null means no sound. The event area yields one just while the special challenge is active.
    /// </summary>
    static string? TapSound(BuildingType type) => type switch
    {
        BuildingType.BUILDING_HEROTEMPLE => "tap_herotemple",
        BuildingType.BUILDING_TREASURE => "tap_treasure",
        BuildingType.BUILDING_EVENTAREA when SpecialChallengeBuilding.IsActived => "tap_alliance",
        BuildingType.BUILDING_SHOP => "tap_emporium",
        BuildingType.BUILDING_ALLIANCE => "tap_alliance",
        BuildingType.BUILDING_MAP => "tap_nexus_world",
        BuildingType.BUILDING_ABILITYTREE => "tap_ability_tree",
        _ => null,
    };

    void Open(BuildingType type, string context, bool buildingEnter, bool force, int forceToTab)
    {
        var way = ClientContext.Instance;
        switch (type)
        {
            case BuildingType.BUILDING_HEROTEMPLE: OpenHeroTemple(context, buildingEnter, forceToTab); break;
            case BuildingType.BUILDING_TREASURE or BuildingType.BUILDING_FORTUNETELLER: way.SwitchIn(ContextNodeType.LuckTree, new() { BI = context }); break;
            case BuildingType.BUILDING_TOC: TournamentMgr.Instance.EnterTower(); break;
            case BuildingType.BUILDING_DUNGEON: way.SwitchIn(ContextNodeType.RolList); break;
            case BuildingType.BUILDING_EVENTAREA: SpecialEventMgr.Instance.OnEventAreaClick(); break;
            case BuildingType.BUILDING_FORTRESS: OpenFortress(force); break;
            case BuildingType.BUILDING_SHOP: PremiumShopMgr.Instance.OpenShop("resources", context, true); break;
            // The guarded case has to stand before the plain one for the same type, which catches
            // players without an alliance.
            case BuildingType.BUILDING_ALLIANCE when AllianceMgr.isInAlliance: AllianceMgr.OpenAllianceMain(context); break;
            case BuildingType.BUILDING_ALLIANCE: AllianceMgr.OpenAlliancejoin(context); break;
            case BuildingType.BUILDING_MAP:
                TActionCityCtrl.OnTapCityToMap();
                way.SwitchIn(ContextNodeType.RegionSelect);
                break;
            case BuildingType.BUILDING_ABILITYTREE: way.SwitchIn(ContextNodeType.AbilityTree); break;
            default: Log.Warn($"Not able to enter {type}"); break;
        }
    }

    static void OpenHeroTemple(string context, bool buildingEnter, int forceToTab)
    {
        // The flag is cleared just when an account is connected, so a visit without one leaves the
        // restore for a later visit.
        if (S.s_firstEnterHeroTemple && QAccount.IsSocialConnected)
        {
            S.s_firstEnterHeroTemple = false;
            SocialServices.RestoreAchievements();
        }
        var snapshot = PlayerSnapshot.Shown();
        // Anyone sent here from elsewhere gets the temple screen, because TurnToList is cleared. A
        // player entering from the city with TurnToList set skips the switch, and just the
        // tutorial condition below is set.
        if (!buildingEnter) snapshot.TurnToList = false;
        if (!snapshot.TurnToList)
        {
            snapshot.SetScreenUnitType(ScreenUnitType.HERO);
            snapshot.IsDefeatHint = false;
            snapshot.ForceToTab = forceToTab;
            ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect, new() { Snapshot = snapshot, BI = context });
        }
        TutorialMgr.Instance.SetEventCondition(TutorialEventCondition.In_HeroTemple);
    }

    /// <summary>Nobody fights in the arena without a name, unless he insists.</summary>
    void OpenFortress(bool force)
    {
        // A missing local player is treated like one whose level is too low. This check comes
        // before force is read, so force skips the question for a name and not the PvP
        // requirement.
        if (PlayerMgr.GetLocalPlayer() is not { CanPvP: true } player)
        {
            GameUI.Warn($"ERROR/{ErrorCode.PVP_LEVEL_TOO_LOW}");
            GameCore.CityCamera?.ResetSelection();
        }
        else if (player.hasSetName || force)
        {
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
            ClientContext.Instance.SwitchIn(ContextNodeType.PvpSetup);
        }
        else
        {
            // The callback takes the whole way again, lock and dialog checks included. With force
            // true it cannot end in this branch a second time, even if hasSetName is still false.
            GameDialogPlayerName.AskBefore(() =>
                OpenBuildingScreen(BuildingType.BUILDING_FORTRESS, "after_set_playername", buildingEnter: true, force: true, forceToTab: 0));
        }
    }
}
