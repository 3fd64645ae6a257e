using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The sound output. While there is no sound device, the music goes on inaudibly; one that is connected later takes it over.</summary>
public sealed unsafe class SoundDevice : IAudioOut
{
    readonly float[] buffer = new float[2 * 2048];
    readonly GCHandle self;
    readonly bool hasSystem;
    readonly ManualResetEventSlim closing = new();
    Thread? waiting;
    SDL_AudioStream* stream;
    AudioFill? fill;

    public SoundDevice()
    {
        self = GCHandle.Alloc(this);
        QuietSystemLibrary();
        hasSystem = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Installs an empty error handler, because ALSA prints a page of errors on machines without a sound card.</summary>
    static void QuietSystemLibrary()
    {
        if (
            NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreComplaint);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreComplaint() { }

    /// <summary>False while there is no device, and for SDL's dummy device.</summary>
    public bool IsReal => stream != null && SDL_GetCurrentAudioDriver() != "dummy";

    /// <summary>Opens the usual device. Some systems name none when their first one is connected while the game runs: then any will do.</summary>
    bool TryOpen()
    {
        if (TryOpen(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK))
            return true;
        int count;
        var devices = SDL_GetAudioPlaybackDevices(&count);
        bool isOpen = count > 0 && TryOpen(devices[0]);
        SDL_free(devices);
        return isOpen;
    }

    bool TryOpen(SDL_AudioDeviceID device)
    {
        var wanted = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = 2,
            freq = Clip.Rate,
        };
        stream = SDL_OpenAudioDeviceStream(device, &wanted, &Feed, GCHandle.ToIntPtr(self));
        if (stream == null)
            return false;
        SDL_AudioSpec real;
        int frames;
        // One buffer is playing while the next one is filled.
        if (SDL_GetAudioDeviceFormat(SDL_GetAudioStreamDevice(stream), &real, &frames) && real.freq > 0)
            Latency = 2.0 * frames / real.freq;
        SDL_ResumeAudioStreamDevice(stream);
        return true;
    }

    public double Latency { get; private set; }

    public void Start(AudioFill fill)
    {
        this.fill = fill;
        if (hasSystem && TryOpen())
            return;
        waiting = new(WaitForDevice) { IsBackground = true, Name = "Silence" };
        waiting.Start();
    }

    /// <summary>Takes the sound at its pace, and looks once a second for a device.</summary>
    void WaitForDevice()
    {
        const int pause = 10;
        long last = Stopwatch.GetTimestamp();
        long lookedAt = last;
        while (!closing.Wait(pause))
        {
            long now = Stopwatch.GetTimestamp();
            int frames = (int)Math.Min(Stopwatch.GetElapsedTime(last, now).TotalSeconds * Clip.Rate, buffer.Length / 2);
            last = now;
            fill!(buffer.AsSpan(0, 2 * frames));
            if (!hasSystem || Stopwatch.GetElapsedTime(lookedAt, now).TotalSeconds < 1)
                continue;
            lookedAt = now;
            if (TryOpen())
                return;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint user, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(user).Target!;
        const int frameBytes = 2 * sizeof(float);
        for (int frames = (wantedBytes + frameBytes - 1) / frameBytes; frames > 0; )
        {
            int count = Math.Min(frames, device.buffer.Length / 2);
            device.fill?.Invoke(device.buffer.AsSpan(0, 2 * count));
            fixed (float* sound = device.buffer)
                SDL_PutAudioStreamData(stream, (nint)sound, count * frameBytes);
            frames -= count;
        }
    }

    public void Dispose()
    {
        closing.Set();
        waiting?.Join();
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        if (hasSystem)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        closing.Dispose();
        self.Free();
    }
}
