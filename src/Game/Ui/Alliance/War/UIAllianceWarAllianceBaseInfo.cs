namespace Quarnel;

/// <summary>A house in the war tab.</summary>
public class UIAllianceWarAllianceBaseInfo
{
    public string icon = "", frame = "", name = "";
    public long allianceId;
    public bool itSelf;  // the player's own
}

public class UIAllianceWarAllianceDetailInfo : UIAllianceWarAllianceBaseInfo
{
    public int capturePoint;
    public int totalPoint;  // for a victory before the end
}

public sealed class UIAllianceWarEndInfo : UIAllianceWarAllianceDetailInfo
{
    public bool result;
}

/// <summary>A house that could be met on the Heath.</summary>
public sealed class UIAllianceWarOpponentInfo : UIAllianceWarAllianceBaseInfo
{
    public int rating, power;
    public string bonus = "";
}

public sealed class UIAllianceWarChooseInfo
{
    public List<UIAllianceWarOpponentInfo> opponentList = [];
}

public class UIAllianWarBattleInfo
{
    public List<UIAllianceWarAllianceDetailInfo> allianceList = [];
}

public sealed class UIAllianceWarPrepareInfo : UIAllianWarBattleInfo
{
    public long prepareTime;  // seconds
}

public sealed class UIAllianceWarResultInfo
{
    public long coolTime;  // seconds until the next war can be chosen
    public List<UIAllianceWarEndInfo> allianceList = [];
}
