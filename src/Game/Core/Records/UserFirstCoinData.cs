namespace Lumo;

/// <summary>The balance of opals, the currency that can be bought.</summary>
public sealed class UserFirstCoinData : UserCoinData<UserFirstCoinData>;
