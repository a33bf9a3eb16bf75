namespace Quarnel;

/// <summary>What a place is entered with. It stays on the back stack, so what a place forgets is gone for the way back too.</summary>
public sealed class ContextParams
{
    /// <summary>What the screen shows. Without it the place has something of its own; null lets the screen go on with what it had.</summary>
    public object? Snapshot
    {
        get;
        init
        {
            field = value;
            HasSnapshot = true;
        }
    }

    public bool HasSnapshot { get; private init; }

    /// <summary>What caused the switch, for the statistics.</summary>
    public string? BI { get; init; }

    public bool DoTrans { get; init; } = true;

    /// <summary>The tab on which the heroes' screen opens, if it chooses itself what it shows.</summary>
    public int ForceToTab { get; init; }

    /// <summary>The way back ends here, whatever lies before.</summary>
    public bool IsThread { get; init; }

    /// <summary>Goes even while screens or dialogs are moving.</summary>
    public bool IgnoreIdle { get; init; }

    /// <summary>The place to go back to; one step if there is none.</summary>
    public ContextNodeType Trigger { get; init; }

    /// <summary>The place is passed by this time: it lies on the way back, but does not show.</summary>
    public bool IgnoreOnce { get; set; }

    /// <summary>A map is passed by for good, also when the player comes back.</summary>
    public bool Ignore { get; init; }

    public bool Save { get; init; }

    // the map
    public bool UseCache { get; init; }
    public int EnterRegion { get; init; } = -1;
    public ResCampaignInfo? EnterCampaign { get; init; }
    public bool OverrideLoader { get; init; }
    public bool Instant { get; init; } = true;

    // dialogs
    public object? DialogSnapshot { get; init; }

    // the defence's line-up
    public DefenderInfo? Override { get; set; }
    public int FortressSlot { get; init; } = -1;
    public string? AllianceWarNodeSlot { get; init; }
    public int PVPChapter { get; init; }
    public int TournamentSlot { get; init; } = -1;
    public AllianceWarPhase AllianceWarPhase { get; init; }
}
