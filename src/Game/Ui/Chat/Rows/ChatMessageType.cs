namespace Quarnel;

/// <summary>What a line of the chat is about.</summary>
public enum ChatMessageType
{
    Normal,
    Replay,
    BlessingDonate,
    Hero,
    Recruit,
    DailyChallenge,
    AllianceCampaign,
    DailyChallengeReplay,
    InstantReplay,
    AwakenSuccess,
    AllianceWar,
    AllianceWarNode,
    WorldBossCampaign,
    ChatDomain,
    AllianceInvite,
    AllianceMiniBossCampaign,
    Tournament,
    SpecialChallenge,
    TVLike,
    TVGem,
    ThanksgivingCode,
    ReceivedRareItem,
}

/// <summary>What becomes of a row that a new one has looked at.</summary>
public enum ChatMessageDecoratorAction
{
    DoNothing,
    Remove,
    Reposition,
    KillMySelf,     // the new row itself goes
    InVisible,
}

/// <summary>Comes with a new message and looks at every row of its window, the new one too.</summary>
public delegate ChatMessageDecoratorAction ChatMessageDecorator(UIChatMessage row);
