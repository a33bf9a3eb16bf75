/*
 * Carries the waiting text; null makes GameDialogConnecting show its own.
 */
namespace Quarnel;

public sealed class UIConnectingInfo
{
    public string? text;
}
