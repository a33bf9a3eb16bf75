namespace Quarnel;

/// <summary>How one type of unit is shown and set off in battle, and where it may not be used.</summary>
public sealed class ResUnitInfo
{
    public UnitType unitType;
    /// <summary>Of the camera that previews a spell.</summary>
    public float fov = 30;
    public SpellTriggerType triggerType;
    /// <summary>The trigger's radius or time.</summary>
    public float param;
    public float targetRange;
    public bool hideInEnemy, hideHud, disableBlocker, disableSreach;
    public float combatFontSize = 1, combatDuration;
    public Vector4 combatHudColor = Vector4.One;
    /// <summary>The modes in which it may not attack, and not defend.</summary>
    public List<BattleMode> battles = [], defense = [];
    public int levelReq;
    public string levelTip = "";

    /// <summary>The player casts it.</summary>
    public bool IsActive() => triggerType == SpellTriggerType.STT_None;

    /// <summary>It goes off by itself.</summary>
    public bool IsTactical() =>
        triggerType is SpellTriggerType.STT_OnFriendEnterRadius or SpellTriggerType.STT_OnEnemyEnterRadius or SpellTriggerType.STT_IsTimeUp;

    public UICombatUnitHudInfo? GetHudInfo(string id) => HeroMgr.GetDef(id) is not { } def ? null : new()
    {
        name = UIUtility.GetLocal(def.DisplayName),
        icon = def.portrait,
        hudColor = combatHudColor,
        fontSize = combatFontSize,
        duration = combatDuration,
    };

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        unitType = sheet.GetContainEnum(tab, "UnitType", row, UnitType.UNIT_NONE);
        fov = sheet.GetFloat(tab, "CameraFOV", row, 30);
        triggerType = sheet.GetEnum(tab, "TriggerType", row, SpellTriggerType.STT_Invalid);
        param = sheet.GetFloat(tab, "Param", row, 0);
        targetRange = sheet.GetFloat(tab, "TargetRange", row, 0);
        hideInEnemy = sheet.GetBool(tab, "HideInEnemy", row, false);
        hideHud = sheet.GetBool(tab, "HideHud", row, false);
        disableBlocker = sheet.GetBool(tab, "DisableBlocker", row, false);
        disableSreach = sheet.GetBool(tab, "DisableSreach", row, false);
        combatFontSize = sheet.GetFloat(tab, "CombatFontSize", row, 1);
        combatDuration = sheet.GetFloat(tab, "CombatDuration", row, 0);
        combatHudColor = Colours.TryParse(sheet.GetString(tab, "CombatHudColor", row, ""), out var colour) ? colour : Vector4.One;
        battles = ReadModes(sheet.GetString(tab, "BattleModeLock", row, ""));
        defense = ReadModes(sheet.GetString(tab, "DefenseModeLock", row, ""));
        levelReq = sheet.GetInt(tab, "RequireLv", row, 0);
        levelTip = sheet.GetString(tab, "RequireLvTip", row, "");
    }

    static List<BattleMode> ReadModes(string cell)
    {
        var modes = new List<BattleMode>();
        foreach (var piece in cell.Split(';'))
            if (Enum.TryParse(piece, out BattleMode mode)) modes.Add(mode);
        return modes;
    }
}

/// <summary>The text that rises above an army which has come upon a unit.</summary>
public sealed class UICombatUnitHudInfo
{
    public string name = "", icon = "";
    public Vector4 hudColor;
    public float fontSize, duration;
}
