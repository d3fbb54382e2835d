using App;
using Server;

if (args.Contains("--server"))
    return await ServerProgram.Run(args);

return GameProgram.Run(new Options(args));
