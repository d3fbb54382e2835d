namespace Lumo;

/// <summary>The balance of coins, the currency that plays earn.</summary>
public sealed class UserSecondCoinData : UserCoinData<UserSecondCoinData>;
