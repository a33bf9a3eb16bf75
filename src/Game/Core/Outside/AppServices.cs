namespace Quarnel;

/// <summary>Where a service outside the game would hear of the player's progress. None is connected.</summary>
public sealed class AppServices
{
    public void Initialize(string platformUserId, bool isStaging) { }
    public void SetPlayerLevel(int inLevel) { }
    public void CompletedTutorialStep(string inStep) { }
    public void TutorialCompleted() { }
    public void UserPurchase(float inPrice, string inCurrency, string inItemId, int inQty) { }
}
