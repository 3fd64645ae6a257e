namespace Client;

static partial class Scenes
{
    static Feature Cards => new();
}
