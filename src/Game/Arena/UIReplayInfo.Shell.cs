namespace Quarnel;

public sealed partial class UIReplayInfo;
