namespace Quarnel;

/// <summary>How a colour rank looks.</summary>
public sealed class RuneLoc
{
    public int colorRank, frameRank;
    public Vector4 textColor;
}

/// <summary>A rune that rewards name before it exists.</summary>
public sealed class RuneGenTemplate
{
    public string id = "", set = "", locTag = "";
    public int star;
    public List<RuneSlot> slot = [];
}

public sealed class TacticsGenTemplate
{
    public string id = "", set = "", locTag = "";
    public int star;
}

/// <summary>What an attribute is worth to heroes of each kind.</summary>
public sealed class RuneHeroPower
{
    public string stateId = "";
    public float tankValue, dpsValue, balanceValue;
    public Dictionary<string, float> heroPowerDic = [];
}

public sealed class TacticsAbilityColor
{
    public int colorRank;
    public Vector4 textColor;
}

/// <summary>A kind of tactics as its widgets show it.</summary>
public sealed class UITacticsAbilityInfo
{
    public float value;
    public string icon = "", ability = "", abilityName = "", abilityDesc = "", typeName = "";
    public bool isAbility;
}
