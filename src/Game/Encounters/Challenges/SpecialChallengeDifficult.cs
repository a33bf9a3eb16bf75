/*
 * Carries the chosen mode from set-up to the battle request.
 */
namespace Quarnel;

public enum SpecialChallengeDifficult { Normal, Hard }
