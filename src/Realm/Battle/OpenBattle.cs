namespace Quarnel.Realm;

/// <summary>A battle from its set-up to its report.</summary>
sealed class OpenBattle
{
    public MsgCombatInitReq Request = new();

    /// <summary>What the client is told of it: the scene and who stands there.</summary>
    public MsgCombatInitRsp Field = new();

    /// <summary>Checked at the set-up, and taken at the start.</summary>
    public List<GameThingInfo> Price = [];

    /// <summary>Which visit of a boss, which floor or which stray it is fought for; empty where that does not matter.</summary>
    public string Visit = "";

    /// <summary>What a victory pays. It lies ready from the set-up on: by the end there may be another day, and somebody else beside the road.</summary>
    public List<GameThingInfo> Spoils = [];

    /// <summary>The player's, when it was set up.</summary>
    public DateOnly Day;

    /// <summary>The same visit has been won meanwhile, in another program of the player's or by whoever he has called.</summary>
    public bool IsOutrun;

    /// <summary>Null while the player is still placing his company.</summary>
    public DateTimeOffset? StartTime;

    public long Id => Field.battleId;
    public bool IsStarted => StartTime is not null;
}
