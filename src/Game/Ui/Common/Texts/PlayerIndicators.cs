/*
 * Turns the local player's name, level and title into a number and a text each, with stand-by
 * values when there is no player.
 */
namespace Quarnel;

/// <summary>The player's name, as the texts know him.</summary>
public sealed class NameIndicator : DataIndicator
{
    protected override int GetData() => 0;

    protected override string GetString() => PlayerMgr.GetLocalPlayer() is { } player ? Words($"USER_{player.m_userId}") : "USER_?????";

    internal static string Words(string key) => Locale.Text(key) ?? key;
}

public sealed class LevelIndicator : DataIndicator
{
    protected override int GetData() => PlayerMgr.GetLocalPlayer()?.level ?? 0;

    protected override string GetString() => CurrentVal.ToString();
}

public sealed class TitleIndicator : DataIndicator
{
    protected override int GetData() => PlayerMgr.GetLocalPlayer()?.title ?? 0;

    /// <summary>
    /// Built from CurrentVal, so title 3 asks for the text Title_3.
    /// </summary>
    protected override string GetString() => NameIndicator.Words($"Title_{CurrentVal}");
}
