namespace Quarnel.Realm;

/// <summary>A battle from its set-up to its report.</summary>
sealed class OpenBattle
{
    public MsgCombatInitReq Request = new();

    /// <summary>What the client is told of it: the scene and who stands there.</summary>
    public MsgCombatInitRsp Field = new();

    /// <summary>Checked at the set-up, and taken at the start.</summary>
    public List<GameThingInfo> Price = [];

    /// <summary>Which visit of a boss it is fought against; empty where that does not matter.</summary>
    public string Visit = "";

    /// <summary>Null while the player is still placing his company.</summary>
    public DateTimeOffset? StartTime;

    public long Id => Field.battleId;
    public bool IsStarted => StartTime is not null;
}
