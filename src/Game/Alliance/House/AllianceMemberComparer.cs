/*
 * Orders alliance members for a sorted list, each key deciding only when those before it are
 * equal.
 */
namespace Quarnel;

/// <summary>Who is there comes first, then who has been away the longest.</summary>
public sealed class AllianceMemberComparer : IComparer<UIAllianceMemberItemInfo>
{
    public static readonly AllianceMemberComparer Instance = new();

    public int Compare(UIAllianceMemberItemInfo? one, UIAllianceMemberItemInfo? other)
    {
        // Null sorts behind any member, and two nulls are equal.
        if (one is null || other is null) return (one is null).CompareTo(other is null);
        var order = other.isOnline.CompareTo(one.isOnline);
        // Operands are swapped, so larger values come first: a lastLoginTime of 200 stands before
        // 100.
        if (order == 0) order = other.lastLoginTime.CompareTo(one.lastLoginTime);
        if (order == 0) order = other.type.CompareTo(one.type);
        return order != 0 ? order : other.level.CompareTo(one.level);
    }
}
