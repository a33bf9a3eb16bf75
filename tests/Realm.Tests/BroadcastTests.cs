namespace Quarnel.Realm.Tests;

public sealed class BroadcastTests : RealmTest
{
}
