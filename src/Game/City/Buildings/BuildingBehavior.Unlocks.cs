/*
 * Opens buildings whose conditions are now met and presents them to the player. Types to present
 * wait in m_playUnlockType, which CheckUnlockBuilding, DisplayNoticeMessage and ResetBuildingInst
 * fill and PlayUnlockBuilding empties. The lock is cleared before a type is presented, since the
 * controller reads it to choose the shape to show. The Check methods test single buildings and
 * either queue them, in the city, or show a message at once.
 */
namespace Quarnel;

public sealed partial class BuildingBehavior
{
    const float PLAY_UNLOCK_CAMERA_MOVE_INTERVAL = 3, NOTICE_TIME = 3;

    readonly List<BuildingType> m_playUnlockType = [];

    public bool playerUnlockBuilding => m_playUnlockType.Count > 0;

    /// <summary>Opens what the player's level now allows, and shows it.</summary>
    public void CheckUnlockBuilding()
    {
        var level = PlayerMgr.LocalPlayerLevel;
        foreach (var inst in buildingInstsList.Values)
        {
            // CheckUnLock clears the lock itself and answers false for an open building, so a
            // second run at the same level queues nothing twice.
            if (!inst.CheckUnLock(level)) continue;
            if (inst.type == BuildingType.BUILDING_EVENTAREA) SpecialEventMgr.Instance.CheckEvent();
            if (inst.type == BuildingType.BUILDING_TREASURE) LuckTreeMgr.Instance.UpdateCitySprites();
            m_playUnlockType.Add(inst.type);
        }
        PlayUnlockBuilding();
    }

    /// <summary>Presents all that is waiting, the newest first. The camera goes to the first.</summary>
    public void PlayUnlockBuilding()
    {
        var hasMoved = false;
        while (m_playUnlockType.Count > 0)
        {
            var type = m_playUnlockType[^1];
            // Remove drops the first equal entry, not necessarily the last one. Each pass still
            // shortens the list by one, so the loop ends even with duplicates. With A and B queued
            // in that order, B is presented first and gets the camera, then A.
            m_playUnlockType.Remove(type);
            // A type without a controller in the scene gets a notice at most, and just if its
            // design row asks for level 2 or more. A missing row is logged as an error.
            if (GetCtrl(type) is { } ctrl)
            {
                if (!hasMoved) ctrl.FocusCamera();
                hasMoved = true;
                if (ctrl.StaticInfo is { } design) Notice(design, useFlag: type == BuildingType.BUILDING_ALLIANCE);
                ctrl.LoadBuilding(-1);
                ManorMgr.Instance.UpdateBuildingHUD(type, guide: false);
            }
            else if (GetStatic(type, 1) is not { } design) Log.Error($"playerUnlockBuilding but BuildingCtrl is null! Type = {type}");
            else if (design.playerLevel >= 2) Notice(design, useFlag: false);
        }
    }

    /// <summary>For the city to run once it is up.</summary>
    public IEnumerator<Wait> PlayBuildingUnlock()
    {
        // One call empties the whole queue, so another round comes just if something was queued
        // during the wait.
        while (playerUnlockBuilding)
        {
            PlayUnlockBuilding();
            yield return Wait.Seconds(PLAY_UNLOCK_CAMERA_MOVE_INTERVAL);
        }
    }

    public void DisplayNoticeMessage(bool inCity, BuildingInst inst)
    {
        // In the city the type is only queued, and a later PlayUnlockBuilding shows it. Elsewhere
        // the text is localized and filled with the level here, hence useLoc is false.
        if (inCity) m_playUnlockType.Add(inst.type);
        else if (inst.StaticInfo is { unlockNoticeContent: not "" } design)
            GameUI.CenterMessage(UIUtility.Format(UIUtility.GetLocal(design.unlockNoticeContent), design.playerLevel),
                UIUtility.GetLocal(design.unlockNoticeTitle), design.icon, NOTICE_TIME, useLoc: false);
    }

    public void CheckDungeonBuildingUnlock(bool inCity) => Check(BuildingType.BUILDING_DUNGEON, inCity, static _ => DungeonMgr.IsDungeonListEnable());

    public void CheckFortressBuildingUnlock(bool inCity) => Check(BuildingType.BUILDING_FORTRESS, inCity, static _ => PlayerMgr.GetLocalPlayer() is { CanPvP: true });

    public void CheckAllianceBuildingUnlock(bool inCity) => Check(BuildingType.BUILDING_ALLIANCE, inCity, static inst => inst.CheckUnLock(PlayerMgr.LocalPlayerLevel));

    /// <summary>The luck tree opens by level alone.</summary>
    public void CheckTreasureBuildingUnlock(bool inCity) { }

    /// <summary>The workshop opens as its design row says, like the others.</summary>
    public void CheckForgingBuildingUnlock(bool inCity) => Check(BuildingType.BUILDING_FORGING, inCity, static inst => inst.CheckUnLock(PlayerMgr.LocalPlayerLevel));

    /// <summary>Tells once that runes can be used now.</summary>
    public bool CheckRuneTabUnlock()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return false;
        // Only the change from locked to unlocked counts. ResetBuildingScene stores the state at
        // city load, so a player whose runes were already open then is not told again.
        var wasLocked = m_lastRuneLock;
        m_lastRuneLock = player.IsRuneLocked;
        if (m_lastRuneLock || !wasLocked) return false;
        GameUI.CenterMessage("TUTORIAL/RUNE_UNLOCK_CONTENT", "TUTORIAL/RUNE_UNLOCK_TITLE", "icon_quest_runes", NOTICE_TIME);
        return true;
    }

    void Check(BuildingType type, bool inCity, Func<BuildingInst, bool> mayOpen)
    {
        // The lock is tested before mayOpen, so an open building is not announced again.
        // CheckUnLock clears the lock itself, while the dungeon and fortress tests only answer,
        // which is why it is cleared below.
        if (GetInst(type) is not { isLock: true } inst || !mayOpen(inst)) return;
        inst.isLock = false;
        DisplayNoticeMessage(inCity, inst);
    }

    static void Notice(ResBuildingInfo design, bool useFlag)
    {
        if (design.unlockNoticeContent != "")
            GameUI.CenterMessage(design.unlockNoticeContent, design.unlockNoticeTitle, design.icon, NOTICE_TIME, useFlagMaterial: useFlag);
    }
}
