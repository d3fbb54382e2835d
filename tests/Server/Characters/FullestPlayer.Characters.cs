using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    static void FillCharacters(PlayerRecord player) => player.Characters = [.. Tables.Characters.Keys.Select(Grown)];

    static OwnedCharacter Grown(int id) =>
        new()
        {
            Id = id,
            Exp = 73_210,
            Released = 9,
            SkillExp = 100,
            Intimacy = 20_000,
            IsNew = true,
            IsFavourite = true,
            Stroked = Today,
            HungryAt = Now,
        };
}
