namespace Quarnel;

/// <summary>What shops take.</summary>
public enum CurrencyType { GoldCurrency, GemCurrency, RealMoney, EventCurrency, FireCurrency, WaterCurrency, AirCurrency, EarthCurrency, VoidCurrency }
